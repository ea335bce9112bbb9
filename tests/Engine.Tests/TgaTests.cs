/*
 * Checks the TGA reader with tiny pictures built in memory. Tga puts an 18-byte header before the
 * pixel data, and the tests vary type, row order and packing, or damage the data.
 */
namespace Skirmish.Engine.Tests;

public class TgaTests
{
    /// <summary>
    /// TGA stores blue first, then green and red.
    /// </summary>
    private static readonly byte[] Red = [0, 0, 255], Green = [0, 255, 0], Blue = [255, 0, 0], White = [255, 255, 255];

    /// <summary>
    /// Type 2 is uncompressed color and type 10 its packed form. Sizes are 16-bit with the low byte
    /// first, so one byte reaches up to 255.
    /// </summary>
    private static byte[] Tga(byte type, byte bits, byte descriptor, byte width, byte height, params byte[] pixels) =>
        [0, 0, type, 0, 0, 0, 0, 0, 0, 0, 0, 0, width, 0, height, 0, bits, descriptor, .. pixels];

    public static TheoryData<string, byte[]> Orders => new()
    {
        { "bottom to top", Tga(2, 24, 0x00, 2, 2, [.. Blue, .. White, .. Red, .. Green]) },
        { "top to bottom", Tga(2, 24, 0x20, 2, 2, [.. Red, .. Green, .. Blue, .. White]) },
        { "right to left", Tga(2, 24, 0x30, 2, 2, [.. Green, .. Red, .. White, .. Blue]) },
        { "packed", Tga(10, 24, 0x20, 2, 2, [0x02, .. Red, .. Green, .. Blue, 0x80, .. White]) },
    };

    [Theory, MemberData(nameof(Orders))]
    public void All_row_orders_give_the_same_picture(string order, byte[] file)
    {
        var texture = TextureUtility.LoadTexture(file, "TGA");
        // Row 0 is the bottom one, so the colors are read from the upper left to the lower right.
        Color[] colors = [texture.GetPixel(0, 1), texture.GetPixel(1, 1), texture.GetPixel(0, 0), texture.GetPixel(1, 0)];
        Color[] expected = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 1)];
        Assert.True(expected.SequenceEqual(colors), order);
    }

    public static TheoryData<byte[]> Damaged => new()
    {
        new byte[17],
        Tga(2, 24, 0, 2, 2, Red),
        Tga(10, 24, 0, 2, 2, [0x83]),
        Tga(10, 24, 0, 2, 2, [0x84, .. Red]),
        Tga(10, 24, 0, 2, 2, [0x03, .. Red]),
    };

    [Theory, MemberData(nameof(Damaged))]
    public void Malformed_pictures_are_rejected(byte[] file) => Assert.Throws<InvalidDataException>(() => TGALoader.LoadFromData(file));

    [Fact]
    public void Unsupported_formats_are_transparent() =>
        Assert.Equal(Color.Clear, TGALoader.LoadFromData(Tga(3, 8, 0, 1, 1, 9)).GetPixel(0, 0));
}
