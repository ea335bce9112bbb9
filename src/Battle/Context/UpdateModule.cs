namespace Skirmish.Battle;

/// <summary>What is updated each frame, by priority. Within one priority the newest comes first.</summary>
public sealed class UpdateModule : GameContextModule
{
    /// <summary>Ends with <c>Removed = true</c> on the node that is returned.</summary>
    public SafeLinkNode<IFrameUpdator> AddUpdator(FrameUpdatePriority priority, IFrameUpdator updator) => throw new NotSupportedException("UpdateModule.AddUpdator");

    protected override void OnInitialize() => Context.UpdateMdl = this;
    protected override void OnUninitialize() => Context.UpdateMdl = null!;
}
