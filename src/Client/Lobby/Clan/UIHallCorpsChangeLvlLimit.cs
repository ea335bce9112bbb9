namespace Skirmish.Client;

/// <summary>Changes the level that new members of the clan need.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsChangeLvlLimit")]
public sealed class UIHallCorpsChangeLvlLimit : UIMenu<UIHallCorpsChangeLvlLimit>
{
    public LevelStepper LvlLimit;

    protected override void Initialize() => LvlLimit.Level = CorpsManager.Instance.SelfCorpsInfo?.JoinLvlLimit ?? 0;

    [Control]
    private void OnClickSave()
    {
        CorpsManager.Instance.ReqChangeLvlLimit(LvlLimit.Level);
        Close();
    }
}
