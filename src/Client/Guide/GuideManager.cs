using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Runs the guides that teach the game. Starts the first guide that is not finished and whose condition is met, one at a time. The
/// server stores which guides are finished. Hints start only if no popup is open, and with some time between them. There is no instance
/// in offline battles and showcase scenes.
/// </summary>
public sealed class GuideManager : MonoSingleton<GuideManager>
{
    // Seconds between two requests that report a finished guide.
    private const double RequestInterval = 2;

    // Seconds between two hints.
    private const double HintInterval = 20;

    // Hints are checked less often, because their conditions are more expensive.
    private const double HintCheckInterval = 0.5;

    private readonly HashSet<uint> _finished = [];

    // Guides that the player has skipped, but that the server has not confirmed yet.
    private readonly HashSet<uint> _skipped = [];
    private double _lastSendTime = -RequestInterval;
    private double _nextHintTime;
    private string? _userId;
    private Guide? _current;

    /// <summary>Null if no guide is running.</summary>
    public static Guide? CurrentGuide => HasInstance ? Instance._current : null;

    /// <summary>True while a guide is running that is not just a hint.</summary>
    public static bool IsTutorialRunning => CurrentGuide is { IsHint: false };

    /// <summary>
    /// True if a popup opened before the current hint was shown. The hint is then stopped, and starts again later. Hints count as finished
    /// once they were shown.
    /// </summary>
    private bool IsCovered =>
        _current is { IsHint: true } hint && !CheckGuideFinish(hint.Id) && UIPopupManager.Instance.HasPopup;

    private static IEnumerable<GuideRes> AllGuides =>
        GuideResList.Instance.ResIds.Select(static id => ResMetaManager<GuideRes>.Instance.GetRes(id)).OfType<GuideRes>();

    public bool CheckGuideFinish(uint guideId) => _finished.Contains(guideId) || _skipped.Contains(guideId);

    /// <summary>
    /// Called after a login, which may be a reconnect while a guide is running. A null <paramref name="userId"/> stops all guides.
    /// </summary>
    public void InitGuide(string? userId, IEnumerable<uint> finishedIds)
    {
        if (userId != _userId)
        {
            UnloadGuide();
            _skipped.Clear();
        }
        _userId = userId;
        _finished.Clear();
        _finished.UnionWith(finishedIds);
        if (_current != null && CheckGuideFinish(_current.Id))
            UnloadGuide();
    }

    /// <summary>Skips all guides except for hints.</summary>
    public void SkipAll()
    {
        _skipped.UnionWith(AllGuides.Where(static res => !res.IsHint).Select(static res => res.ResId).Except(_finished));
        UnloadGuide();
    }

    /// <summary>Stops the running guide and marks it as finished.</summary>
    public void SkipCurrentGuide()
    {
        if (_current == null)
            return;
        _skipped.Add(_current.Id);
        UnloadGuide();
    }

    /// <summary>
    /// Reports a finished guide to the server. Call it once per frame until the server has confirmed: it limits the number of requests.
    /// </summary>
    public void ReqFinishGuide(uint guideId)
    {
        if (Server.IsPending(Msg.CSMsgID.ReqGuidReport) || Clock.RealTime - _lastSendTime < RequestInterval)
            return;

        // Another player may have logged in when the reply arrives.
        var user = _userId;
        _lastSendTime = Clock.RealTime;
        Server.Fetch(new Msg.CSReqReportGuid { GuidId = guideId }, success =>
        {
            if (!success || user != _userId)
                return;
            _finished.Add(guideId);
            _skipped.Remove(guideId);
            _lastSendTime = -RequestInterval;
        });
    }

    protected override void Initialize()
    {
        Server.Register(this);
        ResUtility.ResUpdateCallback += UnloadGuide;
    }

    protected override void Uninitialize()
    {
        ResUtility.ResUpdateCallback -= UnloadGuide;
        UnloadGuide();
    }

    protected override void OnUpdate()
    {
        if (_current is { HasLeftBattle: true })
            SkipCurrentGuide();
        _current?.Update();
        if (_current is { Ended: true } or { IsHint: true, IsConditionMet: false } || IsCovered)
            UnloadGuide();
        if (_current == null && _userId != null)
            TryLoadGuide();
        if (_skipped.Count > 0)
            ReqFinishGuide(_skipped.First());
    }

    [AtLogin(LoginStep.Team)]
    private void LoadFinished(Msg.CSRspLogin login) => InitGuide(login.Id, login.Extra?.Guids ?? []);

    private void TryLoadGuide()
    {
        // Hints are useless in replays.
        var canShowHint = Clock.RealTime >= _nextHintTime && !UIPopupManager.Instance.HasPopup
            && GameStuff.GameCreateaInfo is not { IsReplay: true };
        if (canShowHint)
            _nextHintTime = Clock.RealTime + HintCheckInterval;
        if (AllGuides.FirstOrDefault(res => (canShowHint || !res.IsHint) && CanStart(res)) is not { } next)
            return;
        _current = new(next);
        _current.Start();
    }

    // Guides with settings that this version of the game does not know are not started.
    private bool CanStart(GuideRes res) =>
        !CheckGuideFinish(res.ResId)
        && (res.PreGuideId == 0 || CheckGuideFinish(res.PreGuideId))
        && (!res.Trigger || GuideNode.Find(res.ResId, 0) != null)
        && res.Clip.Settings != null
        && Condition.DoCheck(res.LoadCond);

    private void UnloadGuide()
    {
        var guide = _current;

        // A hint that was covered before it appeared is tried again immediately.
        if (guide != null && (!guide.IsHint || CheckGuideFinish(guide.Id)))
            _nextHintTime = Clock.RealTime + HintInterval;
        _current = null;
        guide?.End();
    }
}
