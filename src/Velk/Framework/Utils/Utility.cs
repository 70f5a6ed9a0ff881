/*
 * Holds one number per game and returns it by reference, so callers can overwrite it.
 */
namespace GameFramework;

public static class Utility
{
    public static class Converter
    {
        private static readonly PerGame<float> screenDpi = new();

        public static ref float ScreenDpi => ref screenDpi.Value;
    }
}
