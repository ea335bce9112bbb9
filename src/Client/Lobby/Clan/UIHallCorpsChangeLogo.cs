/*
 * Opens the logo editor on the clan's current logo, or on id 0 without clan data. Saving requests
 * the edited id and closes without awaiting a reply.
 */
namespace Skirmish.Client;

/// <summary>Changes the clan's logo.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsChangeLogo")]
public sealed class UIHallCorpsChangeLogo : UIMenu<UIHallCorpsChangeLogo>
{
    public LogoEditor Logo;

    protected override void Initialize() => Logo.Show(CorpsLogo.Of(CorpsManager.Instance.SelfCorpsInfo?.LogoId ?? 0));

    [Control]
    private void OnClickSave()
    {
        CorpsManager.Instance.ReqChangeLogo(Logo.LogoId);
        Close();
    }
}
