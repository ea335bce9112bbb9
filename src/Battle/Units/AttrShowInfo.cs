using System.Globalization;

namespace Skirmish.Battle;

/// <summary>One attribute of a role as the lobby shows it: its value at level 1 and what each level adds.</summary>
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
