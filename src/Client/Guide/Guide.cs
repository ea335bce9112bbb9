namespace Skirmish.Client;

/// <summary>
/// A guide that runs: its steps, and those that were started beside them. Whatever they change for the player, they change
/// through the guide, so that all of it is as before when the guide ends.
/// </summary>
public sealed partial class Guide(GuideRes res)
{
    private readonly List<(uint Id, GuideClip Clip)> _extraClips = [];
    private GuideClip? _mainClip;

    public uint Id => res.ResId;

    public bool IsHint => res.IsHint;

    /// <summary>What let it begin is still so.</summary>
    public bool IsTimely => Condition.DoCheck(res.LoadCond);

    public bool Ended => _mainClip is not { State: GuideClipState.Running };

    /// <summary>What the player is expected to do now, and what is waited for.</summary>
    public IEnumerable<GuideClip> Waiting =>
        _extraClips.Select(static extra => extra.Clip).Prepend(_mainClip).OfType<GuideClip>().SelectMany(static clip => clip.Waiting);

    public void Start()
    {
        _mainClip = GuideClip.Create(this, res.Clip);
        _mainClip?.Start();
    }

    /// <summary>Loads what it will show in a battle.</summary>
    public void Warmup()
    {
        foreach (var key in GameStuff.KeysBelow("templates", "UI/Guide"))
            ResourceManager.Load(key);
        res.Clip.Settings?.Warmup();
    }

    public void Update()
    {
        // Some screens take all others with them.
        if (!UIGuideRoot.HasInstance)
            UIGuideRoot.CreateInstance();
        _mainClip?.Update();
        for (var i = 0; i < _extraClips.Count; i++)
            _extraClips[i].Clip.Update();
        UpdatePaths();
    }

    public void Stop()
    {
        _mainClip?.Stop();
        foreach (var (_, clip) in _extraClips.ToArray())
            clip.Stop();
    }

    /// <summary>Nothing of it stays, and whoever was in a battle of its own is back in the hall.</summary>
    public void End()
    {
        Stop();
        SetForbidInput(false);
        RemoveCameraLock();
        while (_paused.Count > 0)
            Resume();
        RemoveThings();
        UIGuideRoot.DestroyInstance();
        UIPortraitDialog.DestroyInstance();
        LeaveBattle();
    }

    /// <summary>Runs beside the others from now on. Several may have the same id.</summary>
    public void StartAsyncClip(uint id, GuideClip clip)
    {
        _extraClips.Add((id, clip));
        clip.Start();
    }

    public void StopAsyncClip(uint id)
    {
        var clips = _extraClips.FindAll(extra => extra.Id == id);
        _extraClips.RemoveAll(extra => extra.Id == id);
        foreach (var (_, clip) in clips)
            clip.Stop();
    }
}
