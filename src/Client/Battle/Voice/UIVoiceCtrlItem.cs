namespace Skirmish.Client;

/// <summary>The push-to-talk button, which also has a key. While another player speaks, it is replaced with their portrait.</summary>
public sealed class UIVoiceCtrlItem : UIPlayerCtrlItem
{
    private const Key TalkKey = Key.V;

    private static readonly Vector3 HeldScale = new(1.3f);

    /// <summary>Parent of all widgets. Hidden if the battle has no voice chat.</summary>
    public SceneNode VoiceNode;

    public SceneNode RecordNode;
    public SceneNode RecordBtnNode;
    public SceneNode RecordProgressNode;
    public Label RecordLeftTime;
    public Slider RecordProgress;

    /// <summary>Names the key. Hidden for touch input.</summary>
    public SceneNode KeyNode;

    public SceneNode SpeekNode;
    public Image SpeekRole;

    private bool _isKeyHeld;

    private static VoiceManager Voice => VoiceManager.Instance;

    protected override void OnInitializeContext() =>
        VoiceNode.SetActive(BattleState.IsNetworkBattle && _context!.NeedVoice && !BattleConnector.ForbidVoice);

    protected override void OnUpdate()
    {
        KeyNode.SetActive(KeysAndMouse.IsInUse);
        if (!VoiceNode.Active || _isKeyHeld == KeysAndMouse.IsHeld(TalkKey))
            return;
        _isKeyHeld = !_isKeyHeld;
        if (_isKeyHeld)
            OnVoiceBtnDown();
        else
            OnVoiceBtnUp();
    }

    protected override void OnLateUpdate()
    {
        if (!VoiceNode.Active)
            return;

        var (isRecording, isListening) = (Voice.IsRecording, !Voice.IsRecording && Voice.IsPlaying);
        RecordNode.SetActive(!isListening);
        RecordProgressNode.SetActive(isRecording);
        RecordBtnNode.LocalScale = isRecording ? HeldScale : Vector3.One;
        if (isRecording)
        {
            RecordProgress.Value = Voice.RecordingProgress;
            RecordLeftTime.Text = Utility.ToCachedString((int)((1 - Voice.RecordingProgress) * VoiceManager.RecordTime + 0.999f));
        }

        var speaker = isListening ? _context!.PlayerMgr.GetPlayer(Voice.CurrentSpeekerId) : null;
        SpeekNode.SetActive(speaker is { RoleId: not 0 });
        if (speaker is { RoleId: not 0 })
            SpeekRole.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, speaker.RoleId);
    }

    [Control]
    private void OnVoiceBtnDown() => GameWorld.Instance.VoiceCtrl?.TryStartRecord();

    [Control]
    private void OnVoiceBtnUp() => GameWorld.Instance.VoiceCtrl?.TryFinishRecord();
}
