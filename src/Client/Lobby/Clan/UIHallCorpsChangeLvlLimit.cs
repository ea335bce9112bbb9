namespace Skirmish.Client;

/// <summary>Whoever joins the clan from now on needs another level.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsChangeLvlLimit")]
public sealed class UIHallCorpsChangeLvlLimit : UIMenu<UIHallCorpsChangeLvlLimit>
{
    public LevelStepper LvlLimit;

    protected override void Initialize()
    {
        base.Initialize();
        LvlLimit.Level = CorpsManager.Instance.SelfCorpsInfo?.JoinLvlLimit ?? 0;
    }

    [Control]
    private void OnClickSave()
    {
        CorpsManager.Instance.ReqChangeLvlLimit(LvlLimit.Level);
        Close();
    }
}
