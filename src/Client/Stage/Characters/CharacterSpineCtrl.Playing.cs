namespace Skirmish.Client;

/// <content>Plays animations on request. The methods return null if the animation cannot be played.</content>
public sealed partial class CharacterSpineCtrl
{
    private const string Born = "born";
    private const string Dead = "dead";

    /// <summary>Indexed by weapon and attack. The models use two different spellings for the third and fourth weapon.</summary>
    private static readonly string[][] Attacks =
        [NamesOf("atk01_"), NamesOf("atk02_"), ["atk03_0", .. NamesOf("atk_03_")[1..]], ["atk04_0", .. NamesOf("atk_04_")[1..]]];

    private readonly Action<TrackEntry> _onMainEnd;
    private readonly Action<TrackEntry> _onLayerEnd;

    public CharacterSpineCtrl()
    {
        _onMainEnd = _ => ReleaseLayers();
        _onLayerEnd = entry => SetDirty((AnimLayer)entry.Track);
    }

    /// <summary>The priority of the running animation of the main layer. Animations with a lower priority cannot replace it.</summary>
    public int MainAnimPriority { get; private set; }

    public TrackEntry? PlayAnim(AnimPlayInfo info) => info.Layer == AnimLayer.Main
        ? PlayMainAnim(info.Name, info.Mode, info.Mask, info.Delay, info.Priority)
        : PlayAnim(info.Name, info.Mode, info.Layer, info.Delay);

    /// <summary>Plays an animation on the main layer, and disables the layers of the mask until it has ended.</summary>
    public TrackEntry? PlayMainAnim(
        string animName, AnimMode mode = AnimMode.Once, AnimLayerMask disableMask = AnimLayerMask.All, float delay = 0, int priority = 0)
    {
        if (priority < MainAnimPriority || Play(AnimLayer.Main, animName, mode, delay) is not { } entry)
            return null;

        // Set the mask after starting the animation, because the end of the previous one has just enabled its layers.
        _disabled = (byte)disableMask;
        _dirty |= _disabled;
        MainAnimPriority = priority;
        for (var layer = AnimLayer.Foot; layer < AnimLayer.Main; layer++)
        {
            if (IsDisabled(layer))
                State!.Clear((int)layer);
        }
        if (mode == AnimMode.Once)
            entry.End += _onMainEnd;
        return entry;
    }

    /// <summary>
    /// Plays an animation on a layer other than the main one. After a single run, the layer returns to its default animation.
    /// </summary>
    public TrackEntry? PlayAnim(string animName, AnimMode mode, AnimLayer layer, float delay = 0)
    {
        if (IsDisabled(layer) || Play(layer, animName, mode, delay) is not { } entry)
            return null;
        if (mode == AnimMode.Once)
            entry.End += _onLayerEnd;
        return entry;
    }

    /// <summary>Clears a layer. If a name is given, only if that animation is playing.</summary>
    public void StopAnim(string? animName, AnimLayer layer)
    {
        if (State is not { } state)
            return;
        if (!string.IsNullOrEmpty(animName) && state.Current((int)layer) is { } entry && entry.Animation.Name != GetRealAnimName(animName))
            return;

        state.Clear((int)layer);
        if (layer != AnimLayer.Main)
            return;
        ReleaseLayers();
        UpdateAnimations();
    }

    /// <summary>
    /// Plays an attack animation of the current weapon, scaled to the given seconds. Replaces the running main animation.
    /// </summary>
    public TrackEntry? PlayAttackAnim(int atkIdx, float maxTime)
    {
        StopAnim(null, AnimLayer.Main);
        var entry = PlayMainAnim(Attacks[WeaponIndex][atkIdx + 1], AnimMode.Once, AnimLayerMask.Body);
        if (maxTime > 0)
            entry?.TimeScale = entry.Animation.Duration / maxTime;
        return entry;
    }

    public TrackEntry? PlayBornAnim() => PlayMainAnim(Born);

    /// <summary>The model stays in the last pose until the animation "dead" is stopped.</summary>
    public TrackEntry? PlayDeathAnim() => PlayMainAnim(Dead, AnimMode.Clamp, priority: 1);

    public TrackEntry? GetAnim(AnimLayer layer) => State?.Current((int)layer);

    /// <summary>Returns the animation that is played for this name, after all overrides.</summary>
    public string GetRealAnimName(string animName)
    {
        if (InBattle)
        {
            foreach (var item in BattleAo)
            {
                if (item.Src == animName)
                    animName = item.Dest;
            }
        }
        return Cache?.GetRealAnimName(animName) ?? animName;
    }

    /// <summary>Applies changed overrides to all looping animations.</summary>
    public void RefreshAnimOverride()
    {
        for (var layer = AnimLayer.Foot; layer < AnimLayer.Count; layer++)
        {
            if (IsDisabled(layer) || GetAnim(layer) is not { Loop: true } entry)
                continue;
            var name = GetRealAnimName(entry.Animation.Name);
            if (name != entry.Animation.Name)
                State!.Set((int)layer, name, loop: true);
        }
    }

    /// <summary>Replaces the looping animation <paramref name="target"/> with <paramref name="src"/>.</summary>
    public void RevertAnimOverride(string src, string target)
    {
        for (var layer = AnimLayer.Foot; layer < AnimLayer.Count; layer++)
        {
            if (GetAnim(layer) is { Loop: true } entry && entry.Animation.Name == target)
                State!.Set((int)layer, src, loop: true);
        }
    }

    private TrackEntry? Play(AnimLayer layer, string animName, AnimMode mode, float delay = 0)
    {
        var (name, loop) = (GetRealAnimName(animName), mode == AnimMode.Loop);
        return delay > 0 ? State?.Add((int)layer, name, loop, delay) : State?.Set((int)layer, name, loop);
    }

    private static string[] NamesOf(string start) => [.. Enumerable.Range(0, 10).Select(attack => $"{start}{attack}")];
}
