/*
 * Draws into an off-screen window and compares single pixels with expected colors; the tests of
 * decoding, saving and cropping need textures only. Draw opens the window, clears it to a dark
 * blue, lets the test fill the batch and reads the result back after the batch has ended. Dispose
 * closes the display after each test.
 */
namespace Skirmish.Engine.Tests;

/// <summary>Renders off-screen and reads the pixels.</summary>
public sealed class PictureTests : IDisposable
{
    private const int Width = 320, Height = 180;

    public void Dispose() => Display.Close();

    [Fact]
    public void Adjacent_sprites_are_batched_into_one_draw_call()
    {
        // Shapes, paints and fill methods differ on purpose: none of these differences may split
        // the batch.
        var picture = Draw(batch =>
        {
            At(batch, 0, new(new Color(1, 0, 0))).Sprite(Shapes.Box, new(0, 0, 20, 20));
            At(batch, 40, new(new Color(0, 1, 0, 0.5f))).Sliced(Shapes.Round, new(0, 0, 20, 20));
            At(batch, 80, Paint.Of(Color.White, new(0, 0, 1))).Circle(Shapes.Box, new(0, 0, 20, 20));
            At(batch, 120, Paint.Of(new(1, 0, 0), Color.Clear, additive: true))
                .Filled(Shapes.Box, new(0, 0, 20, 20), FillMethod.Radial, 0.5f);
        });

        Assert.Equal(1, Display.Window!.Batch.Calls);
        (int, int)[] positions = [(10, 10), (50, 10), (90, 10), (130, 15), (130, 5)];
        // Half transparent green over the blue of 0.2 gives 0x80 green and 0x19 blue. The additive
        // red keeps the background's 0x33. The last two positions lie in the filled and the empty
        // half of the same box, so the last one shows the bare background.
        Assert.Equal("#FF0000 #008019 #0000FF #FF0033 #000033",
            string.Join(' ', positions.Select(position => ColorAt(picture, position.Item1, position.Item2))));
    }

    /// <summary>
    /// Covers an empty file, plain text, an unfinished SVG tag and a PNG signature without valid
    /// data. Latin1 turns each character into one byte, which keeps the first byte of the signature
    /// intact; UTF-8 would make two of it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("no picture")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg'")]
    [InlineData("\u0089PNG\r\n\u001a\n and nothing more")]
    public void Damaged_pictures_are_ignored(string file) =>
        Assert.True(EngineObject.IsDestroyed(Texture.Decode(System.Text.Encoding.Latin1.GetBytes(file), "damaged")));

    [Fact]
    public void Pictures_can_be_saved_and_cropped()
    {
        var picture = new Texture(4, 2);
        picture.SetPixel(3, 1, new(1, 0.2f, 0, 1));
        var again = Texture.Decode(picture.ToPng(), "again")!;
        Assert.Equal(picture.GetPixel(3, 1), again.GetPixel(3, 1));
        // The cut starts at (2, 1), so pixel (3, 1) of the whole becomes (1, 0) of the part.
        Assert.Equal(picture.GetPixel(3, 1), again.Cut(new(2, 1, 2, 1)).GetPixel(1, 0));
        Assert.Equal(0, again.GetPixel(3, 0).a);
    }

    [Fact]
    public void All_pixels_of_a_mostly_transparent_picture_are_drawn()
    {
        // The fixed seed gives the same specks in every run, so a failure can be repeated.
        var random = new Random(3);
        var specks = new Texture(300, 170);
        for (var i = 0; i < 100; i++)
            specks.SetPixel(random.Next(300), random.Next(170), new(1, 0, 0));
        specks.Apply();

        var picture = Draw(batch => At(batch, 0, Paint.White).Sprite(new(specks), new(0, 0, 300, 170)));
        // Red alone is compared, since the background contains none: a transparent pixel reads as
        // zero in both pictures. The index runs row by row, 300 pixels each.
        for (var i = 0; i < 300 * 170; i++)
            Assert.Equal(specks.GetPixel(i % 300, i / 300).r, picture.GetPixel(i % 300, i / 300).r);
    }

    [Fact]
    public void Small_textures_are_repeated()
    {
        var stripes = new Texture(4, 4);
        for (var i = 0; i < 16; i++)
            stripes.SetPixel(i % 4, i / 4, i % 4 < 2 ? new(1, 0, 0) : new(0, 1, 0));
        stripes.Apply();

        // The source rectangle is three textures wide and is drawn over 12 pixels, so the stripes
        // repeat every 4 pixels: columns 0 and 8 are red, 3 and 11 green.
        var picture = Draw(batch => At(batch, 0, Paint.White).Picture(stripes, new(0, 0, 12, 4), new(0, 0, 3, 1)));
        Assert.Equal("#FF0000 #00FF00 #FF0000 #00FF00", string.Join(' ', new[] { 0, 3, 8, 11 }.Select(x => ColorAt(picture, x, 2))));
    }

    private static Brush At(Batch batch, float x, Paint paint) => new(batch, Matrix3x2.CreateTranslation(x, 0), paint);

    private static Texture Draw(Action<Batch> draw)
    {
        var batch = Display.Open("Test", Width, Height, offscreen: true)!.Batch;
        batch.Begin(null, Width, Height, new Color(0, 0, 0.2f));
        draw(batch);
        batch.End();
        return batch.Read(null, Width, Height);
    }

    private static string ColorAt(Texture picture, int x, int y)
    {
        var color = picture.GetPixel(x, y);
        return $"#{(int)(color.r * 255):X2}{(int)(color.g * 255):X2}{(int)(color.b * 255):X2}";
    }
}
