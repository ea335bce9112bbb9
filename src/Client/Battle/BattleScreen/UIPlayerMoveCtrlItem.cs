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
        MoveNode.SetActive(Walks);
        if (!Walks)
            return;
        GameSettings.Instance.SettingUpdateCallback += ApplySetting;
        ApplySetting();
    }

    protected override void OnUninitializeCtrlEntity()
    {
        GameSettings.Instance.SettingUpdateCallback -= ApplySetting;
        MoveNode.SetActive(false);
    }

    private void ApplySetting() => MoveStick.DynmicPos = GameSettings.Instance.MoveStickMovable;
}
