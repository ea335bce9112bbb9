namespace Skirmish.Battle;

public class ResPropItem
{
    [AssetPath("Icons/PropIcon", "svg")] public uint IconId;
    public FunctionRes[] Fns = [];
}
