namespace Skirmish.Client;

/// <summary>
/// Passes animation requests of the battle and of buffs to the entity's model. While there is none, looping animations and overrides are
/// stored. Other animations are dropped, also while the model is hidden.
/// </summary>
public sealed class EntityPerformerCtrlCache
{
    private readonly record struct AnimPlayCache(string Name, AnimLayer Layer, AnimLayerMask Mask, int Priority);

    private readonly record struct AnimOverrideInfo(string Src, string Dst);

    private readonly List<AnimPlayCache> _plays = [];
    private readonly List<AnimOverrideInfo> _overrides = [];

    /// <summary>The active tints. Each must be removed by the code that added it.</summary>
    public ColorMixer? ColorMixerList;

    public Color MixColor => ColorMixerList?.FinalColor ?? Color.Clear;

    public float MixAlpha => ColorMixerList?.FinalAlhpa ?? 1;

    /// <summary>The animation controller of the current model. Null if there is no model.</summary>
    public CharacterSpineCtrl? Csc
    {
        get;
        set
        {
            if (field == value)
                return;
            if (field)
                field.Cache = null;
            field = value;
            if (!value)
                return;
            value.Cache = this;
            Flush();
        }
    }

    public TrackEntry? PlayAnim(AnimPlayInfo info) => info.Layer == AnimLayer.Main
        ? PlayMainAnim(info.Name, info.Mode, info.Mask, info.Delay, info.Priority)
        : PlayAnim(info.Name, info.Mode, info.Layer, info.Delay);

    public TrackEntry? PlayMainAnim(string animName, AnimMode mode, AnimLayerMask disableMask, float delay, int priority)
    {
        if (Csc && CanPlay(mode))
            return Csc.PlayMainAnim(animName, mode, disableMask, delay, priority);
        if (mode == AnimMode.Loop)
            _plays.Add(new(animName, AnimLayer.Main, disableMask, priority));
        return null;
    }

    public TrackEntry? PlayAnim(string animName, AnimMode mode, AnimLayer layer, float delay)
    {
        if (Csc && CanPlay(mode))
            return Csc.PlayAnim(animName, mode, layer, delay);
        if (mode == AnimMode.Loop)
            _plays.Add(new(animName, layer, 0, 0));
        return null;
    }

    public void StopAnim(string animName, AnimLayer layer)
    {
        if (Csc)
            Csc.StopAnim(animName, layer);
        if (_plays.Count > 0)
            RemoveStoredAnim(animName, layer);
    }

    public void AddAnimOverride(string src, string target)
    {
        _overrides.Add(new(src, target));
        if (Csc)
            Csc.RefreshAnimOverride();
    }

    public void RemoveAnimOverride(string src, string target)
    {
        if (_overrides.Remove(new(src, target)) && Csc)
            Csc.RevertAnimOverride(src, target);
    }

    /// <summary>
    /// Overrides form chains: with A→B and B→C, C is played for A. If two of them replace the same animation, the first one applies.
    /// </summary>
    public string GetRealAnimName(string animName)
    {
        foreach (var (src, dst) in _overrides)
        {
            if (src == animName)
                animName = dst;
        }
        return animName;
    }

    /// <summary>Applies the stored requests to the model.</summary>
    public void Flush()
    {
        if (!Csc)
            return;
        if (_overrides.Count > 0)
            Csc.RefreshAnimOverride();
        foreach (var (name, layer, mask, priority) in _plays)
        {
            if (layer == AnimLayer.Main)
                Csc.PlayMainAnim(name, AnimMode.Loop, mask, 0, priority);
            else
                Csc.PlayAnim(name, AnimMode.Loop, layer);
        }
        _plays.Clear();
    }

    public void Clear()
    {
        Csc = null;
        _overrides.Clear();
        _plays.Clear();
    }

    private void RemoveStoredAnim(string animName, AnimLayer layer)
    {
        var index = _plays.FindIndex(play => play.Name == animName && play.Layer == layer);
        if (index >= 0)
            _plays.RemoveAt(index);
    }

    private bool CanPlay(AnimMode mode) => mode == AnimMode.Loop || (Csc!.Enabled && Csc.SceneNode.Active);
}
