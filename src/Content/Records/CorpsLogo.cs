namespace Skirmish.Content;

/// <summary>A clan's logo: a shape with a picture on it, each in its own colour. Messages contain it as one number.</summary>
public readonly record struct CorpsLogo(uint Bg, uint BgColor, uint Fg, uint FgColor)
{
    public static CorpsLogo Of(uint id) => new(id / 1_000_000, id / 10_000 % 100, id / 100 % 100, id % 100);

    public static CorpsLogo Random => new(
        Pick(GlobalConfig.Instance.CorpsLogoBgCnt), Pick((uint)GlobalConfig.Instance.CorpsLogoBgColors.Length),
        Pick(GlobalConfig.Instance.CorpsLogoFgCnt), Pick((uint)GlobalConfig.Instance.CorpsLogoFgColors.Length));

    public uint Id => FgColor + Fg * 100 + BgColor * 10_000 + Bg * 1_000_000;

    /// <summary>The logo may come from another player, so numbers that do not exist are replaced.</summary>
    public CorpsLogo Valid => new(
        Wrap(Bg, GlobalConfig.Instance.CorpsLogoBgCnt), Wrap(BgColor, (uint)GlobalConfig.Instance.CorpsLogoBgColors.Length),
        Wrap(Fg, GlobalConfig.Instance.CorpsLogoFgCnt), Wrap(FgColor, (uint)GlobalConfig.Instance.CorpsLogoFgColors.Length));

    private static uint Wrap(uint index, uint count) => index % Math.Max(1, count);

    private static uint Pick(uint count) => (uint)System.Random.Shared.Next((int)count);
}
