using System.Buffers.Binary;

namespace Skirmish.Engine;

/// <summary>
/// Reads Truevision TGA images with 24 or 32 bits per pixel, with or without run-length encoding. Other variants become
/// transparent. Damaged images throw an <see cref="InvalidDataException"/>.
/// </summary>
public static class TGALoader
{
    /// <summary>Returns null if the file cannot be read or is damaged.</summary>
    public static Texture? LoadFromFile(string path)
    {
        try
        {
            return LoadFromData(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Exception(e, path);
            return null;
        }
    }

    public static Texture LoadFromData(byte[] image)
    {
        var tga = new TgaData(image);
        var texture = new Texture(tga.Width, tga.Height);
        for (var y = 0; y < tga.Height; y++)
        {
            for (var x = 0; x < tga.Width; x++)
                texture.SetPixel(x, tga.Height - 1 - y, tga.GetPixel(x, y));
        }
        return texture;
    }

    public sealed class TgaData
    {
        public const int TgaHeaderSize = 18;

        // Limit for the size, so that a damaged file cannot cause a huge allocation.
        private const int MaxPixels = 1 << 26;

        public readonly int idFieldLength, colorMapType, imageType, colorMapIndex, colorMapLength, colorMapDepth;
        public readonly int imageOriginX, imageOriginY, imageWidth, imageHeight, bitPerPixel, descriptor;
        public readonly byte[] colorData;

        public TgaData(byte[] image)
        {
            if (image.Length < TgaHeaderSize)
                throw new InvalidDataException("The picture ends within its header");

            (idFieldLength, colorMapType, imageType) = (image[0], image[1], image[2]);
            (colorMapIndex, colorMapLength, colorMapDepth) = (Word(3), Word(5), image[7]);
            (imageOriginX, imageOriginY, imageWidth, imageHeight) = (Word(8), Word(10), Word(12), Word(14));
            (bitPerPixel, descriptor) = (image[16], image[17]);
            if ((long)imageWidth * imageHeight > MaxPixels)
                throw new InvalidDataException("The picture is too large");

            var colorMapBytes = colorMapType == 0 ? 0 : colorMapLength * ((colorMapDepth + 7) / 8);
            var start = Math.Min(TgaHeaderSize + idFieldLength + colorMapBytes, image.Length);
            colorData = imageType is 9 or 10 or 11 ? Unpack(image.AsSpan(start)) : image[start..];

            int Word(int offset) => BinaryPrimitives.ReadUInt16LittleEndian(image.AsSpan(offset));
        }

        public int Width => imageWidth;

        public int Height => imageHeight;

        private int BytesPerPixel => bitPerPixel / 8;

        /// <summary>Coordinates start at the upper left corner.</summary>
        public Color GetPixel(int x, int y)
        {
            if (colorMapType != 0 || imageType is not (2 or 10))
                return Color.Clear;

            if ((descriptor & 0x20) == 0)
                y = imageHeight - 1 - y;
            if ((descriptor & 0x10) != 0)
                x = imageWidth - 1 - x;

            var offset = BytesPerPixel * (x + y * imageWidth);
            if (BytesPerPixel is not (3 or 4))
                return Color.Clear;
            if (offset + BytesPerPixel > colorData.Length)
                throw new InvalidDataException("The picture has fewer pixels than its size says");
            return Color.FromBytes(
                colorData[offset + 2], colorData[offset + 1], colorData[offset], BytesPerPixel == 4 ? colorData[offset + 3] : (byte)255);
        }

        /// <summary>Run-length encoding: packets contain either one pixel that is repeated, or several different pixels.</summary>
        private byte[] Unpack(ReadOnlySpan<byte> packed)
        {
            var pixels = new byte[BytesPerPixel * imageWidth * imageHeight];
            for (int from = 0, to = 0; to < pixels.Length;)
            {
                if (from >= packed.Length)
                    throw new InvalidDataException("The picture ends within its pixels");
                var header = packed[from++];
                var repeated = (header & 0x80) != 0;
                var length = ((header & 0x7F) + 1) * BytesPerPixel;
                var stored = repeated ? BytesPerPixel : length;
                if (from + stored > packed.Length || to + length > pixels.Length)
                    throw new InvalidDataException("A run of pixels goes beyond the picture");

                for (var i = 0; i < length; i++)
                    pixels[to++] = packed[from + i % stored];
                from += stored;
            }
            return pixels;
        }
    }
}
