using Velk.Sdk;

namespace Velk.Tests.Online;

public sealed class ServerAddressTests : GameTest
{
    [Theory]
    [InlineData("play.example", "https://play.example/x")]
    [InlineData("Play.Example:8443", "https://Play.Example:8443/x")]
    [InlineData("localhost:8080", "http://localhost:8080/x")]
    [InlineData("127.0.0.1:8080", "http://127.0.0.1:8080/x")]
    [InlineData("127.0.0.1.example", "https://127.0.0.1.example/x")]
    [InlineData("localhost@play.example", null)]
    [InlineData("play.example/localhost", null)]
    [InlineData("http://play.example", null)]
    [InlineData("play example", null)]
    [InlineData("", null)]
    public void Only_this_machine_is_talked_to_in_the_clear(string host, string? expected) => Assert.Equal(expected, ServerAddress.Of(host, "/x"));

    [Theory]
    [InlineData("https://pictures.example/ann.png", true)]
    [InlineData("http://localhost:8080/ann.png", true)]
    [InlineData("http://pictures.example/ann.png", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("ann.png", false)]
    [InlineData("", false)]
    public void A_file_is_no_address(string address, bool expected) => Assert.Equal(expected, ServerAddress.IsSafe(address));
}
