using System.Globalization;

namespace Skirmish.Battle;

/// <summary>An attribute of a role, as displayed in the lobby: the value at level 1 and the increase per level.</summary>
public class AttrShowInfo
{
    public AttrShowType Type;
    public float Val;
    public float Grow;

    public string LocalizedText => Texts.Get($"Role_ShowAttr_{(int)Type}", ValueText);

    private string ValueText => Grow switch
    {
        0 => string.Create(CultureInfo.InvariantCulture, $"{Val}"),
        > 0 => string.Create(CultureInfo.InvariantCulture, $"{Val}(+{Grow})"),
        _ => string.Create(CultureInfo.InvariantCulture, $"{Val}({Grow})"),
    };
}
