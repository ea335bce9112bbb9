using System.Globalization;

namespace Skirmish.Battle;

/// <summary>One attribute of a role as the lobby shows it.</summary>
public readonly record struct AttrShowInfo(AttrShowType Type, long Val)
{
    public string LocalizedText =>
        Texts.Get($"Role_ShowAttr_{(int)Type}", FixedMath.FixToFloat(Val).ToString(CultureInfo.InvariantCulture));
}
