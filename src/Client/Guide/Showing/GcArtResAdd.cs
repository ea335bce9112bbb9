namespace Skirmish.Client;

public sealed class GcArtResAdd : GuideAction<GcArtResAddMeta>
{
    protected override void Act() => Guide.AddArtRes(Meta.Id, Meta.Path, null, SceneUtility.LogicToScenePos(Meta.Pos));
}
