namespace Skirmish.Client;

/// <summary>The movement stick. Hidden if the controlled entity cannot walk.</summary>
public sealed class UIPlayerMoveCtrlItem : UIPlayerCtrlItem
{
    public SceneNode MoveNode;
    public Joystick MoveStick;

    private bool CanWalk => CtrlEntity?.Movable is ComMovement;

    protected override void OnInitializeContext() => MoveNode.SetActive(false);

    protected override void OnInitializeCtrlEntity()
    {
        GameSettings.Instance.SettingUpdateCallback += ApplySetting;
        ApplySetting();
    }

    protected override void OnUninitializeCtrlEntity() => GameSettings.Instance.SettingUpdateCallback -= ApplySetting;

    // Updated here and not in the entity hooks: hiding the stick while the entity changes would release the player's finger from it.
    protected override void OnLateUpdate() => MoveNode.SetActive(CanWalk);

    private void ApplySetting() => MoveStick.DynmicPos = GameSettings.Instance.MoveStickMovable;
}
