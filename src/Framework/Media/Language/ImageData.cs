namespace GameFramework;

/// <summary>Row of a table: for each language the atlas and the sprite there that show one thing.</summary>
public sealed class ImageData() : LangRow<string[]>([]);
