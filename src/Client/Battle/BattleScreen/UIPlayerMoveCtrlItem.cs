namespace Skirmish.Client;

/// <summary>The movement stick, for whatever can walk.</summary>
public sealed class UIPlayerMoveCtrlItem : UIPlayerCtrlItem
{
    public SceneNode MoveNode;
    public Joystick MoveStick;

    private bool Walks => CtrlEntity?.Movable is ComMovement;

    protected override void OnInitializeContext() => MoveNode.SetActive(false);

    protected override void OnInitializeCtrlEntity()
    {
        GameSettings.Instance.SettingUpdateCallback += ApplySetting;
        ApplySetting();
    }

    protected override void OnUninitializeCtrlEntity() => GameSettings.Instance.SettingUpdateCallback -= ApplySetting;

    // Not between two bodies: a thumb on the stick leads the next one, too.
    protected override void OnLateUpdate() => MoveNode.SetActive(Walks);

    private void ApplySetting() => MoveStick.DynmicPos = GameSettings.Instance.MoveStickMovable;
}
