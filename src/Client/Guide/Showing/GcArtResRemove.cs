namespace Skirmish.Client;

public sealed class GcArtResRemove : GuideAction<GcArtResRemoveMeta>
{
    protected override void Act() => Guide.RemoveArtRes(Meta.Id);
}
