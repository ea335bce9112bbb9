namespace Skirmish.Battle;

/// <content>Groups of clips, which can be enabled and triggered while the sequence runs.</content>
public partial class FunctionSeq
{
    public Action? GroupUpdateCallback;
    public FunctionClipGroup[] Groups = [];

    /// <summary>Always enabled.</summary>
    public readonly FunctionClipGroup DefaultGroup = new() { Enable = true };

    // While clips are being updated, SetGroupState only sets the flag. The update loop applies it.
    private bool _isUpdating;

    /// <summary>Returns the first group with this id, or the default group.</summary>
    public FunctionClipGroup GetGroup(int groupId)
    {
        foreach (var group in Groups)
        {
            if (group.Id == groupId)
                return group;
        }

        return DefaultGroup;
    }

    public void SetGroupState(int groupId, bool enable)
    {
        var group = GetGroup(groupId);
        if (group.Id == 0 || group.Enable == enable)
            return;

        group.Enable = enable;
        if (Running && !_isUpdating)
            SwitchClips();

        GroupUpdateCallback.Raise();
    }

    /// <summary>Runs <c>OnTick</c> of all clips in the group that act once, regardless of their state.</summary>
    public void TriggerClip(int groupId)
    {
        using var nesting = new RecursionGuard();
        if (nesting.TooDeep)
            return;

        foreach (var tick in GetGroup(groupId).Ticks)
            tick.OnTick();
    }

    private void ResetGroups()
    {
        for (var i = 0; i < Groups.Length; i++)
            Groups[i].Enable = _res.Groups[i].State;
    }

    /// <summary>
    /// Starts or stops the current clip of each line if necessary. Clips started here are updated from the next frame on.
    /// </summary>
    private void SwitchClips()
    {
        var time = CurrentLogicTimeMs;
        for (var i = 0; i < ClipLines.Count && Running; i++)
        {
            if (ClipLines[i].Current is not { } clip)
                continue;

            if (!clip.Enabled && clip.State == FunctionClipState.Running)
                clip.State = FunctionClipState.Finish;
            else if (clip.Enabled && clip.State == FunctionClipState.Wait && time >= clip.Res.StartTimeMs)
                clip.State = FunctionClipState.Running;
        }
    }
}
