using System.Text;

namespace Skirmish.Foundation.Tests;

public class ZlibTests
{
    private static readonly byte[] Text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("one two three ", 500)));

    [Fact]
    public void Part_of_an_array_can_be_compressed_and_decompressed()
    {
        var packed = Utility.ZlibCompress(Text, 10, 3000);
        var padded = new byte[packed.Length + 8];
        packed.CopyTo(padded, 5);
        var output = new byte[3000];

        Assert.True(packed.Length < 300);
        Assert.Equal(Text[10..3010], Utility.ZlibDecompress(padded, 5, packed.Length));
        Assert.Equal(3000, Utility.ZlibDecompress(padded, 5, packed.Length, output));
        Assert.Equal(Text[10..3010], output);
    }

    [Fact]
    public void Empty_data_can_be_compressed()
    {
        var packed = Utility.ZlibCompress(Text, 0, 0);

        Assert.Equal("789C030000000001", Convert.ToHexString(packed));
        Assert.Empty(Utility.ZlibDecompress(packed, 0, packed.Length));
    }

    [Fact]
    public void An_output_array_that_is_too_small_throws()
    {
        var packed = Utility.ZlibCompress(Text, 0, Text.Length);

        Assert.Throws<InvalidDataException>(() => Utility.ZlibDecompress(packed, 0, packed.Length, new byte[Text.Length - 1]));
        Assert.ThrowsAny<Exception>(() => Utility.ZlibCompress(Text, 0, Text.Length, new byte[packed.Length - 1]));
        Assert.Equal(packed.Length, Utility.ZlibCompress(Text, 0, Text.Length, new byte[packed.Length]));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 4)]
    [InlineData(0, 20)]
    [InlineData(2, 0)]
    public void A_damaged_stream_throws(int cutInFront, int cutBehind)
    {
        var packed = Utility.ZlibCompress(Text, 0, Text.Length);
        var length = packed.Length - cutInFront - cutBehind;

        Assert.Throws<InvalidDataException>(() => Utility.ZlibDecompress(packed, cutInFront, length));
        Assert.Throws<InvalidDataException>(() => Utility.ZlibDecompress(packed, cutInFront, length, new byte[Text.Length]));
    }

    [Fact]
    public void A_wrong_checksum_throws()
    {
        var packed = Utility.ZlibCompress(Text, 0, Text.Length);
        packed[^1] ^= 1;

        Assert.Throws<InvalidDataException>(() => Utility.ZlibDecompress(packed, 0, packed.Length));
    }

    [Fact]
    public void Decompression_bombs_are_rejected_with_an_error()
    {
        var bomb = Utility.ZlibCompress(new byte[Utility.MaxInflatedBytes + 1], 0, Utility.MaxInflatedBytes + 1);

        Assert.Throws<InvalidDataException>(() => Utility.ZlibDecompress(bomb, 0, bomb.Length));
    }
}
