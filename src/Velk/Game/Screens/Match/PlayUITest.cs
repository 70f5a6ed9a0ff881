namespace NewVelk.UI.MainMenu;

/// <summary>A screen that stands around a table in play.</summary>
public interface PlayUITest;
