namespace Skirmish.Transport.Tests;

public sealed class MessageTests
{
    private readonly CsMsgCryptor _cryptor = new() { CryptKey = "sixteen letters!"u8.ToArray() };

    [Theory]
    [InlineData(0, 16)]
    [InlineData(15, 16)]
    [InlineData(16, 32)]
    [InlineData(3000, 3008)]
    public void Encryption_adds_padding_and_can_be_reversed(int length, int cipherLength)
    {
        var plain = Enumerable.Range(0, length).Select(i => (byte)i).ToArray();
        var (cipher, read) = (new byte[cipherLength + 3], new byte[cipherLength]);

        Assert.Equal(cipherLength, _cryptor.Encrypt(plain, 0, length, cipher, 3));
        Assert.Equal(length, _cryptor.Decrypt(cipher, 3, cipherLength, read, 0));
        Assert.Equal(plain, read[..length]);
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(5000, true)]
    public void Long_messages_are_compressed(int length, bool deflated)
    {
        var sent = new CSTcpMsg();
        sent.Head.MsgId = Msg.CSMsgID.ReqLogin;
        sent.Req.Login = new() { Id = new('a', length) };

        var frame = new byte[sent.MaxFrameLength];
        var size = sent.Pack(frame, _cryptor);
        var read = new CSTcpMsg();

        Assert.True(read.Unpack(frame, size, _cryptor));
        Assert.Equal(deflated, read.Head.Compress);
        Assert.Equal(sent.Req, read.Req);
    }

    [Fact]
    public void Modified_messages_are_rejected()
    {
        var sent = new CSTcpMsg();
        sent.Head.MsgId = Msg.CSMsgID.ReqLogin;
        sent.Req.Login = new() { Id = new('a', 5000) };
        var frame = new byte[sent.MaxFrameLength];
        var size = sent.Pack(frame, _cryptor);
        frame[size / 2]++;

        Assert.False(new CSTcpMsg().Unpack(frame, size, _cryptor));
    }

    [Theory]
    [InlineData("game.example:7000", "game.example", 7000, true)]
    [InlineData("game.example", "", 0, false)]
    [InlineData("game.example:port", "game.example", 0, false)]
    [InlineData(":7000", "", 7000, false)]
    public void An_address_is_a_host_and_a_port(string text, string host, int port, bool valid)
    {
        UrlPort address = text;

        Assert.Equal(new(host, port), address);
        Assert.Equal(valid, address.IsValid);
    }
}
