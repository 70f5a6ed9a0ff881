namespace Velk.Desktop.Tests; public sealed class Smoke { [Fact] public void Runs() { } }
