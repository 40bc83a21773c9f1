/*
 * Tests that RequestEncoder restores a text with the device text it was encoded with, and that its
 * output for one fixed input stays the same.
 */
using model.user;

namespace tests.user;

public class RequestEncoderTests
{
    const string Device = "3f2504e0-4f89-11d3-9a0c-0305e82c3301";

    [Theory]
    [InlineData("")]
    [InlineData("a")]
    [InlineData("{\"userName\":\"Зоя 🦔\"}")]
    public void A_text_comes_back_on_its_own_device_only(string text)
    {
        string sent = RequestEncoder.GetEncodeState(text, Device);
        Assert.Equal(text, RequestEncoder.DecodeRequest(sent, Device));
        // Letters outside ASCII go in as well, yet the encoded text uses only codes up to 127.
        Assert.All(sent, static letter => Assert.InRange(letter, '\0', '\x7f'));
        if (text != "") Assert.ThrowsAny<FormatException>(() => RequestEncoder.DecodeRequest(sent, "another device"));
    }

    /// <summary>The server uses the same format.</summary>
    [Fact]
    public void The_format_is_fixed() => Assert.Equal("\u000b#a[>`\u001e\u0003y8Y\n", RequestEncoder.GetEncodeState("level 5", "id7"));
}
