/*
 * Starts the stepper at the clan's current join level, or at 0 without clan data. Saving sends the
 * chosen level and closes without awaiting a reply.
 */
namespace Skirmish.Client;

/// <summary>Changes the minimum level for new members.</summary>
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
