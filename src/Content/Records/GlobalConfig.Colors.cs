namespace Skirmish.Content;

public sealed partial class GlobalConfig
{
    /// <summary>One color for each quality of charms. The first one is for quality 1.</summary>
    public Color[] RuneNameColors = [];
    public Color[] RuneNameOutlineColors = [];

    /// <summary>One color for each quality of outfits. The first one is for quality 0.</summary>
    public Color[] SkinQualityColors = [];
    public Color[] SkinQualityOutColors = [];

    /// <summary>Two colors: for ordinary players, and for VIPs.</summary>
    public Color[] PlayerNameColors = [];
    public Color VipOutlineColor = Color.White;

    /// <summary>Two colors: for prices that the player can pay, and for those that they cannot.</summary>
    public Color[] TokenColors = [];
    public Color[] TokenOutlineColors = [];

    public Color[] CorpsLogoBgColors = [Color.White];
    public Color[] CorpsLogoFgColors = [Color.White];

    public Color GetRuneNameColor(int quality) => Pick(RuneNameColors, quality - 1);

    public Color GetRuneNameOutlineColor(int quality) => Pick(RuneNameOutlineColors, quality - 1);

    public Color GetSkinQualityColor(int quality) => Pick(SkinQualityColors, quality);

    public Color GetSkinQualityOutColor(int quality) => Pick(SkinQualityOutColors, quality);

    public Color GetPlayerNameColor(bool bVip) => PickOfTwo(PlayerNameColors, second: bVip);

    public Color GetTokenColor(bool enough) => PickOfTwo(TokenColors, second: !enough);

    public Color GetTokenOutlineColor(bool enough) => PickOfTwo(TokenOutlineColors, second: !enough);

    public Color GetCorpsLogoBgColor(uint index) => Pick(CorpsLogoBgColors, (int)index);

    public Color GetCorpsLogoFgColor(uint index) => Pick(CorpsLogoFgColors, (int)index);

    private static Color PickOfTwo(Color[] colors, bool second) =>
        colors.Length < 2 ? Color.White : colors[second ? 1 : 0];

    private static Color Pick(Color[] colors, int index) =>
        index >= 0 && index < colors.Length ? colors[index] : Color.White;
}
