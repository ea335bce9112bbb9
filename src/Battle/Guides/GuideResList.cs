namespace Skirmish.Battle;

/// <summary>All lessons. The first one whose conditions are true starts.</summary>
[AutoCreateSingleton]
[ResourceConfig("Metas/GuideRes/list.bin")]
public sealed class GuideResList : ResMetaSingleton<GuideResList>
{
    [ResId(typeof(GuideRes))] public uint[] ResIds = [];
}
