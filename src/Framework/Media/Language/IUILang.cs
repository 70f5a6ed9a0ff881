namespace GameFramework;

/// <summary>A widget that shows something in the player's language.</summary>
public interface IUILang
{
    /// <summary>Of the text or picture in the tables.</summary>
    string Key { get; set; }

    string Value { get; set; }

    /// <summary>Takes the present language.</summary>
    void Refresh();
}
