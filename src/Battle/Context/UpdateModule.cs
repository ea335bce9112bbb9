namespace Skirmish.Battle;

/// <summary>What is updated each frame, by priority. Within one priority the newest comes first.</summary>
public sealed class UpdateModule : GameContextModule
{
    private readonly UpdatorList[] _lists = new UpdatorList[(int)FrameUpdatePriority.Count];

    /// <summary>Ends with <c>Removed = true</c> on the node that is returned.</summary>
    public SafeLinkNode<IFrameUpdator> AddUpdator(FrameUpdatePriority priority, IFrameUpdator updator) =>
        _lists[(int)priority].Add(updator);

    protected override void OnInitialize()
    {
        Context.UpdateMdl = this;
        for (var i = 0; i < _lists.Length; i++)
        {
            _lists[i] = new();
            Context.AddFrameUpdate((FrameUpdatePriority)i, _lists[i].UpdateFrame);
        }
    }

    protected override void OnUninitialize() => Context.UpdateMdl = null!;

    private sealed class UpdatorList : SafeLinkList<IFrameUpdator>
    {
        public void UpdateFrame()
        {
            var anyRemoved = false;
            for (var node = Nodes; node != null; node = node.Next)
            {
                if (node.Removed)
                    anyRemoved = true;
                else
                    node.Data.UpdateFrame();
            }

            if (anyRemoved)
                ProcessDelayRemove();
        }
    }
}
