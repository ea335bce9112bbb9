namespace Skirmish.Client;

/// <summary>An editor for the shapes and colours of a clan's logo.</summary>
public sealed class LogoEditor : Component
{
    public ClanSign Sign;
    public RowList ColorBg, ColorFg;

    private CorpsLogo _logo;

    public uint LogoId => _logo.Id;

    private static GlobalConfig Config => GlobalConfig.Instance;

    public void Show(CorpsLogo logo)
    {
        _logo = logo.Valid;
        Sign.Show(LogoId);
        Fill(ColorBg, Config.CorpsLogoBgColors, _logo.BgColor, color => _logo with { BgColor = color });
        Fill(ColorFg, Config.CorpsLogoFgColors, _logo.FgColor, color => _logo with { FgColor = color });
    }

    private void Fill(RowList row, Color[] colors, uint chosen, Func<uint, CorpsLogo> choose) => row.Fill(
        colors.Index(), (LogoColor swatch, (int Index, Color Color) entry) =>
            swatch.Show(entry.Color, entry.Index == chosen, () => Show(choose((uint)entry.Index))));

    // Wraps around at both ends.
    private static uint Wrap(uint index, uint count, int step) => (uint)((index + count + step) % count);

    [Control] private void OnTurnBg(int step) => Show(_logo with { Bg = Wrap(_logo.Bg, Config.CorpsLogoBgCnt, step) });

    [Control] private void OnTurnFg(int step) => Show(_logo with { Fg = Wrap(_logo.Fg, Config.CorpsLogoFgCnt, step) });
}
