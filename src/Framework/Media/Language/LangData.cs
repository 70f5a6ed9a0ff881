namespace GameFramework;

/// <summary>Row of a table: a text in all languages.</summary>
public sealed class LangData() : LangRow<string>("");
