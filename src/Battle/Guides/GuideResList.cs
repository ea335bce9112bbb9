namespace Skirmish.Battle;

/// <summary>The lessons there are; the first that may begin does.</summary>
[AutoCreateSingleton]
[ResourceConfig("Metas/GuideRes/list.bin")]
public sealed class GuideResList : ResMetaSingleton<GuideResList>
{
    [ResId(typeof(GuideRes))] public uint[] ResIds = [];
}
