namespace Skirmish.Client;

/// <summary>
/// A running guide: its main clip, and clips that run in parallel. Clips change the state of the game only through this class, which
/// restores it when the guide ends.
/// </summary>
public sealed partial class Guide(GuideRes res)
{
    private readonly List<(uint Id, GuideClip Clip)> _extraClips = [];
    private GuideClip? _mainClip;

    public uint Id => res.ResId;

    public bool IsHint => res.IsHint;

    /// <summary>True while the condition that started the guide is still met.</summary>
    public bool IsConditionMet => Condition.DoCheck(res.LoadCond);

    public bool Ended => _mainClip is not { State: GuideClipState.Running };

    /// <summary>The clips that are waiting for the player or for an event.</summary>
    public IEnumerable<GuideClip> Waiting =>
        _extraClips.Select(static extra => extra.Clip).Prepend(_mainClip).OfType<GuideClip>().SelectMany(static clip => clip.Waiting);

    public void Start()
    {
        _mainClip = GuideClip.Create(this, res.Clip);
        _mainClip?.Start();
    }

    /// <summary>Preloads the resources that the guide needs in a battle.</summary>
    public void Warmup()
    {
        foreach (var key in GameStuff.KeysBelow("templates", "UI/Guide"))
            ResourceManager.Load(key);
        res.Clip.Settings?.Warmup();
    }

    public void Update()
    {
        // Some screens destroy all others when they open.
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

    /// <summary>
    /// Stops the guide and undoes its changes. If the player is in a battle that the guide started, they return to the lobby.
    /// </summary>
    public void End()
    {
        Stop();
        SetForbidInput(false);
        RemoveCameraLock();
        while (_paused.Count > 0)
            Resume();
        RemoveObjects();
        UIGuideRoot.DestroyInstance();
        UIPortraitDialog.DestroyInstance();
        LeaveBattle();
    }

    /// <summary>Starts a clip that runs in parallel. Several clips may have the same id.</summary>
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
