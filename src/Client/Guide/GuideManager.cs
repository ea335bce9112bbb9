using Skirmish.Transport;

namespace Skirmish.Client;

/// <summary>
/// Teaches the game: of the guides that the player has not done yet, the first that may begin runs, one at a time. The server
/// keeps which ones are done. Only the game as it usually starts has a teacher; single battles and screens have none.
/// Hints wait until nothing else wants to be read, and for each other.
/// </summary>
public sealed class GuideManager : MonoSingleton<GuideManager>
{
    private const double ReqItvl = 2;

    // Seconds, in which the player may get on with what he does.
    private const double HintItvl = 20;

    // Their conditions look at more than those of lessons.
    private const double HintCheckItvl = 0.5;

    private readonly HashSet<uint> _finished = [];

    // Skipped by the player, and not yet reported to the server.
    private readonly HashSet<uint> _skipped = [];
    private double _lastSendTime = -ReqItvl;
    private double _nextHintTime;
    private string? _userId;
    private Guide? _current;

    /// <summary>None while nobody is taught anything.</summary>
    public static Guide? CurrentGuide => HasInstance ? Instance._current : null;

    /// <summary>A lesson leads the player now.</summary>
    public static bool IsTeaching => CurrentGuide is { IsHint: false };

    /// <summary>Something has opened above a hint before anybody could read it. It comes another time.</summary>
    private bool IsCovered =>
        _current is { IsHint: true } hint && !CheckGuideFinish(hint.Id) && UIPopupManager.Instance.HasPopup;

    private static IEnumerable<GuideRes> Listed =>
        GuideResList.Instance.ResIds.Select(static id => ResMetaManager<GuideRes>.Instance.GetRes(id)).OfType<GuideRes>();

    public bool CheckGuideFinish(uint guideId) => _finished.Contains(guideId) || _skipped.Contains(guideId);

    /// <summary>For an account that has signed in, perhaps again in the middle of a guide; null for none.</summary>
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

    /// <summary>The player knows such games, and gets no more lessons.</summary>
    public void SkipAll()
    {
        _skipped.UnionWith(Listed.Where(static res => !res.IsHint).Select(static res => res.ResId).Except(_finished));
        UnloadGuide();
    }

    /// <summary>Ends the running guide at the player's wish.</summary>
    public void SkipCurrentGuide()
    {
        if (_current == null)
            return;
        _skipped.Add(_current.Id);
        UnloadGuide();
    }

    /// <summary>
    /// Tells the server that a guide is done. Asked in every frame it does so now and then, until the server has heard.
    /// </summary>
    public void ReqFinishGuide(uint guideId)
    {
        if (Server.IsPending(Msg.CSMsgID.ReqGuidReport) || Clock.RealTime - _lastSendTime < ReqItvl)
            return;

        // By the time of the reply somebody else may play.
        var user = _userId;
        _lastSendTime = Clock.RealTime;
        Server.Fetch(new Msg.CSReqReportGuid { GuidId = guideId }, heard =>
        {
            if (!heard || user != _userId)
                return;
            _finished.Add(guideId);
            _skipped.Remove(guideId);
            _lastSendTime = -ReqItvl;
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
        if (_current is { IsLeft: true })
            SkipCurrentGuide();
        _current?.Update();
        if (_current is { Ended: true } or { IsHint: true, IsTimely: false } || IsCovered)
            UnloadGuide();
        if (_current == null && _userId != null)
            TryLoadGuide();
        if (_skipped.Count > 0)
            ReqFinishGuide(_skipped.First());
    }

    [AtLogin(LoginStep.Team)]
    private void TakeFinished(Msg.CSRspLogin login) => InitGuide(login.Id, login.Extra?.Guids ?? []);

    private void TryLoadGuide()
    {
        // Who only watches a battle can do nothing about it.
        var mayHint = Clock.RealTime >= _nextHintTime && !UIPopupManager.Instance.HasPopup
            && GameStuff.GameCreateaInfo is not { IsReplay: true };
        if (mayHint)
            _nextHintTime = Clock.RealTime + HintCheckItvl;
        if (Listed.FirstOrDefault(res => (mayHint || !res.IsHint) && MayBegin(res)) is not { } next)
            return;
        _current = new(next);
        _current.Start();
    }

    // An older game may not know how a guide begins that was added later.
    private bool MayBegin(GuideRes res) =>
        !CheckGuideFinish(res.ResId)
        && (res.PreGuideId == 0 || CheckGuideFinish(res.PreGuideId))
        && (!res.Trigger || GuideNode.Find(res.ResId, 0) != null)
        && res.Clip.Settings != null
        && Condition.DoCheck(res.LoadCond);

    private void UnloadGuide()
    {
        var guide = _current;
        if (guide != null)
            _nextHintTime = Clock.RealTime + HintItvl;
        _current = null;
        guide?.End();
    }
}
