namespace Engine.Desktop.Tests; public sealed class Smoke { [Fact] public void Runs() { } }
