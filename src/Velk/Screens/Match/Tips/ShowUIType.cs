namespace NewVelk.UI.MainMenu;

/// <summary>Whether something comes or goes.</summary>
public enum ShowUIType { ShowIn = 1, ShowOut }
