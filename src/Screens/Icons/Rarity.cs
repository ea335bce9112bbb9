namespace Skirmish.Screens;

/// <summary>Rarity levels, shown by the frame around an item.</summary>
public enum Rarity { Everyday, Fine, Festive, Legendary }

public static class RarityExtension
{
    private static readonly (string Sprite, Color Color)[] Frames =
        [("kit/frame", Theme.Plain), ("kit/frame1", Theme.Fine), ("kit/frame2", Theme.Festive), ("kit/frame3", Theme.Legendary)];

    extension(Rarity rarity)
    {
        /// <summary>Rarity of an outfit or a VIP level. Higher values are clamped.</summary>
        public static Rarity Of(uint quality) => (Rarity)Math.Min(quality, (uint)Rarity.Legendary);

        /// <summary>Rarity of a charm.</summary>
        public static Rarity Of(Msg.CRYSTALQUALITY quality) => (Rarity)Math.Max(0, (int)quality - 1);

        /// <summary>Applies the frame to the last image of a card. Its template must use the style "everyday".</summary>
        public void Frame(Image frame) =>
            (frame.Sprite, frame.Color) = (ResourceManager.Load<Sprite>(Frames[(int)rarity].Sprite), Frames[(int)rarity].Color);
    }
}
