namespace Skirmish.Battle;

/// <summary>Updates registered objects every frame, sorted by priority. Within one priority, the newest one is updated first.</summary>
public sealed class UpdateModule : GameContextModule
{
    private readonly UpdatorList[] _lists = new UpdatorList[(int)FrameUpdatePriority.Count];

    /// <summary>To remove the object, set <c>Removed</c> of the returned node.</summary>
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
