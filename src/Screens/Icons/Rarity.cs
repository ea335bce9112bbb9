namespace Skirmish.Screens;

/// <summary>How rare something is, told by the frame around it.</summary>
public enum Rarity { Everyday, Fine, Festive, Legendary }

public static class RarityExtension
{
    private static readonly (string Sprite, Color Color)[] Frames =
        [("kit/frame", Theme.Plain), ("kit/frame1", Theme.Fine), ("kit/frame2", Theme.Festive), ("kit/frame3", Theme.Legendary)];

    extension(Rarity rarity)
    {
        /// <summary>Of an outfit, or of a VIP level, of which there are more.</summary>
        public static Rarity Of(uint quality) => (Rarity)Math.Min(quality, (uint)Rarity.Legendary);

        /// <summary>Of a charm.</summary>
        public static Rarity Of(Msg.CRYSTALQUALITY quality) => (Rarity)Math.Max(0, (int)quality - 1);

        /// <summary>For the last image of a card, in a template with the style "everyday".</summary>
        public void Frame(Image frame) =>
            (frame.Sprite, frame.Color) = (ResourceManager.Load<Sprite>(Frames[(int)rarity].Sprite), Frames[(int)rarity].Color);
    }
}
