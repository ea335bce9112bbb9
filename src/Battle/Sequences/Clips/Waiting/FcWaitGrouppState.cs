namespace Skirmish.Battle;

/// <summary>Waits until any or all of the given groups are enabled or disabled.</summary>
[ResMeta(typeof(FcWaitGrouppStateMeta))]
public sealed class FcWaitGrouppState : WaitClip<FcWaitGrouppState, FcWaitGrouppStateMeta>
{
    private readonly Action _check;

    public FcWaitGrouppState() => _check = Check;

    protected override void StartWaiting()
    {
        Sequnece.GroupUpdateCallback += _check;
        Check();
    }

    protected override void StopWaiting() => Sequnece.GroupUpdateCallback -= _check;

    private void Check()
    {
        if (IsWaiting && IsConditionMet())
            Succeed();
    }

    private bool IsConditionMet()
    {
        foreach (var id in Meta.GroupIds)
        {
            if (IsEnabled(id) == Meta.State == Meta.Any)
                return Meta.Any;
        }

        return !Meta.Any;
    }

    private bool IsEnabled(int groupId) => Sequnece.GetGroup(groupId) is { Enable: true } group && group.Id == groupId;
}

public class FcWaitGrouppStateMeta : WaitClipMeta
{
    public int[] GroupIds = [];
    public bool State;
    public bool Any = true;
}
