/*
 * Checks a new clan name locally, then sends it from a buy button that shows the first configured
 * price. The popup stays open until the request reports success, so a refused name can be
 * corrected.
 */
namespace Skirmish.Client;

/// <summary>Changes the clan's name, for diamonds.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsChangeName")]
public sealed class UIHallCorpsChangeName : UIMenu<UIHallCorpsChangeName>
{
    public InputField InputChangeName;
    public UIBuyButton BtnOk;

    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void Initialize()
    {
        InputChangeName.Limit = (int)Tables.CommonCfgInfo.UsrNameMaxLen;
        if (Tables.CommonCfgInfo.SetCorpsNameConsumes is [var price, ..])
            BtnOk.Show(price, _ => OnClickOk());
    }

    private void OnClickOk()
    {
        var name = InputChangeName.Text.Trim();
        if (FindError(name) is { } error)
        {
            UIPopupTips.ShowLocalized(error);
            InputChangeName.Text = "";
            return;
        }
        Clan.ReqChangeName(name, renamed =>
        {
            // The reply may arrive after the popup is gone, so the object itself is tested too.
            if (renamed && this)
                Close();
        });
    }

    /// <summary>
    /// Returns the text key of the first failed check, or null if the name may be sent. Expects a
    /// trimmed name.
    /// </summary>
    private static string? FindError(string name) =>
        name == "" ? "Corps_StringError"
        : Util.IsExistBadWords(name) ? "ErrorCode_19"
        : name == Clan.SelfCorpsInfo?.Name ? "Corps_StringEqual"
        : Util.IsDigital(name) ? "Corps_NameDigital"
        : null;
}
