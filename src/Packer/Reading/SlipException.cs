namespace Packer.Reading;

/// <summary>Something in a file that people wrote cannot be understood. Who reads the file turns it into a mistake with its place.</summary>
internal sealed class SlipException(int line, string text) : Exception(text)
{
    public int Line => line;
}
