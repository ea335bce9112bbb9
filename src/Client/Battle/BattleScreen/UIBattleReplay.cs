namespace Skirmish.Client;

/// <summary>
/// Controls a replay: pause, speed, progress, and which player the camera follows. It collapses after some time without input.
/// </summary>
[ResourceConfig("UI/Battle/UIBattleReplay")]
public sealed class UIBattleReplay : PrefabSingleton<UIBattleReplay>
{
    public UIShrinkAnim ShrinkAnim;

    /// <summary>Seconds without input until the controls collapse, in real time.</summary>
    public float AutoShrinkTime = 5;

    /// <summary>The players of the local team. Contains all players if there are more than two teams.</summary>
    public SceneNode Team1Root;
    public SceneNode Team2Root;
    public Image ImgPlayBtn;

    /// <summary>The icons for "playing" and "paused".</summary>
    public Sprite[] SprPlayBtn;
    public Label TxtPlaySpeed;
    public int[] SpeedOpts = [1, 2, 8];
    public Slider SldProgress;
    public Label TxtCurTime;
    public Label TxtTotalTime;

    private readonly List<(UIBattleReplayPlayerItem Item, BattlePlayer Player)> _playerItems = [];
    private bool _paused;
    private bool _pausedOnClickQuit;
    private int _speedLvl;
    private float _shrinkWaitTime;
    private int _curSec = -1;
    private Vector2 _mousePosition;

    private static int TotalSec => Math.Max(1, GameStuff.GameCreateaInfo!.GameTimeSec);

    private static BattlePlayerManager Players => GameStuff.GameContext!.PlayerMgr;

    public void SetPaused(bool paused)
    {
        if (paused != _paused && GameWorld.HasInstance)
            GameWorld.Instance.Paused = paused;
        _paused = paused;
        ImgPlayBtn.Sprite = SprPlayBtn[paused ? 1 : 0];
        Clock.Scale = paused ? 0 : SpeedOpts[_speedLvl];
    }

    protected override void Initialize()
    {
        TxtTotalTime.Text = Util.ToClock(TotalSec);
        Players.PlayerLeaveCallback += OnPlayerLeave;
        GameStuff.LockPlayerChangeCallback += OnLockPlayerChange;
        var twoSides = Players.TeamList.Count <= 2;
        Team2Root.SetActive(twoSides);
        foreach (var player in Players.PlayerList.Where(player => !player.IsLeft))
        {
            var root = twoSides && player.CampId != GameStuff.HostCamp ? Team2Root : Team1Root;
            var item = ResourceManagerExt.LoadAndInstantiate("UI/Battle/UIBattleReplayPlayerItem", root)!;
            _playerItems.Add((item.Get<UIBattleReplayPlayerItem>()!, player));
        }
        SetPaused(false);
    }

    protected override void Uninitialize()
    {
        Players.PlayerLeaveCallback -= OnPlayerLeave;
        GameStuff.LockPlayerChangeCallback -= OnLockPlayerChange;
        SetPaused(false);
        Clock.Scale = 1;
    }

    protected override void OnPause(bool paused) => SetPaused(true);

    protected override void OnLateUpdate()
    {
        SldProgress.Value = GameStuff.CurretnTimeSec / TotalSec;
        var sec = (int)GameStuff.CurretnTimeSec;
        if (sec != _curSec)
        {
            _curSec = sec;
            TxtCurTime.Text = Util.ToClock(sec);
            RefreshPlayers();
        }

        var isBusy = HasInput() || GameStuff.CurrentFrame < 2 || _paused;
        _shrinkWaitTime = isBusy ? 0 : _shrinkWaitTime + Clock.UnscaledDeltaTime;
        ShrinkAnim.SetState(_shrinkWaitTime >= AutoShrinkTime);
    }

    private bool HasInput()
    {
        var hasMoved = Pointers.Mouse.Position != _mousePosition;
        _mousePosition = Pointers.Mouse.Position;
        return hasMoved || Keyboard.AnyHeld || Pointers.DownCount > 0;
    }

    [Control]
    private void OnClickPauseResume() => SetPaused(!_paused);

    [Control]
    private void OnClickChangeSpeed()
    {
        _speedLvl = (_speedLvl + 1) % SpeedOpts.Length;
        TxtPlaySpeed.Text = $"X{SpeedOpts[_speedLvl]}";
        SetPaused(_paused);
    }

    [Control]
    public void OnClickQuit()
    {
        _pausedOnClickQuit = _paused;
        SetPaused(true);

        // The dialog's animation needs the clock to run.
        Clock.Scale = 1;
        UIPopupDialog.Open2(
            Texts.Get("Prompt"), Texts.Get("ConfirmQuitBattleReplay"), Texts.Get("Ok"), Texts.Get("Cancel"), OnConfirmQuit);
    }

    private void OnConfirmQuit(UIPopupDialog.ButtonType bt)
    {
        if (bt == UIPopupDialog.ButtonType.Ok)
            BattleState.ProcessLeaveBattle();
        else if (HasInstance)
            SetPaused(_pausedOnClickQuit);
    }

    private void OnLockPlayerChange(BattlePlayer? player) => RefreshPlayers();

    private void OnPlayerLeave(BattlePlayer player)
    {
        var index = _playerItems.FindIndex(item => item.Player == player);
        if (index < 0)
            return;
        DestroyNow(_playerItems[index].Item.SceneNode);
        _playerItems.RemoveAt(index);
    }

    private void RefreshPlayers()
    {
        foreach (var (item, player) in _playerItems)
            item.Refresh(player);
    }
}
