namespace Skirmish.Client;

/// <content>What others ask to be played. The answer is null when it does not play.</content>
public sealed partial class CharacterSpineCtrl
{
    private const string Born = "born";
    private const string Dead = "dead";

    /// <summary>By weapon and trick. The third and fourth weapon spell all but their first name differently.</summary>
    private static readonly string[][] Attacks =
        [NamesOf("atk01_"), NamesOf("atk02_"), ["atk03_0", .. NamesOf("atk_03_")[1..]], ["atk04_0", .. NamesOf("atk_04_")[1..]]];

    private readonly Action<TrackEntry> _onMainEnd;
    private readonly Action<TrackEntry> _onLayerEnd;

    public CharacterSpineCtrl()
    {
        _onMainEnd = _ => ReleaseLayers();
        _onLayerEnd = entry => SetDirty((AnimLayer)entry.Track);
    }

    /// <summary>What the running animation of the main layer had; nothing below it can take its place.</summary>
    public int MainAnimPriority { get; private set; }

    public TrackEntry? PlayAnim(AnimPlayInfo info) => info.Layer == AnimLayer.Main
        ? PlayMainAnim(info.Name, info.Mode, info.Mask, info.Delay, info.Priority)
        : PlayAnim(info.Name, info.Mode, info.Layer, info.Delay);

    /// <summary>Plays over everything, and empties the layers of the mask until it is over.</summary>
    public TrackEntry? PlayMainAnim(
        string animName, AnimMode mode = AnimMode.Once, AnimLayerMask disableMask = AnimLayerMask.All, float delay = 0, int priority = 0)
    {
        if (priority < MainAnimPriority || Play(AnimLayer.Main, animName, mode, delay) is not { } entry)
            return null;

        // Only now: the end of the animation before has just released its layers.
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

    /// <summary>On a layer below the main one. What plays once gives way to the layer's usual animation.</summary>
    public TrackEntry? PlayAnim(string animName, AnimMode mode, AnimLayer layer, float delay = 0)
    {
        if (IsDisabled(layer) || Play(layer, animName, mode, delay) is not { } entry)
            return null;
        if (mode == AnimMode.Once)
            entry.End += _onLayerEnd;
        return entry;
    }

    /// <summary>Empties a layer; with a name, only if that is what plays there.</summary>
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

    /// <summary>An attack of the weapon in hand that takes so many seconds, in place of whatever plays.</summary>
    public TrackEntry? PlayAttackAnim(int atkIdx, float maxTime)
    {
        StopAnim(null, AnimLayer.Main);
        var entry = PlayMainAnim(Attacks[WeaponIndex][atkIdx + 1], AnimMode.Once, AnimLayerMask.Body);
        if (maxTime > 0)
            entry?.TimeScale = entry.Animation.Duration / maxTime;
        return entry;
    }

    public TrackEntry? PlayBornAnim() => PlayMainAnim(Born);

    /// <summary>The model stays down until "dead" is stopped.</summary>
    public TrackEntry? PlayDeathAnim() => PlayMainAnim(Dead, AnimMode.Clamp, priority: 1);

    public TrackEntry? GetAnim(AnimLayer layer) => State?.Current((int)layer);

    /// <summary>What plays when this name is asked for.</summary>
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

    /// <summary>Passes what loops over to what would play in its place by now.</summary>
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

    /// <summary>Where <paramref name="target"/> loops, <paramref name="src"/> does again.</summary>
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

    private static string[] NamesOf(string start) => [.. Enumerable.Range(0, 10).Select(trick => $"{start}{trick}")];
}
