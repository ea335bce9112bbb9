/*
 * Collects the name, description, minimum level and logo of a new clan, and requests its creation
 * once the local checks pass. The click handler does not deal with the result. Instead, Initialize
 * ties HallCorpsState.EnterAfterJoining to clan updates if the player has no clan yet.
 */
namespace Skirmish.Client;

/// <summary>Creates a clan.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsCreate")]
public sealed class UIHallCorpsCreate : UIMenu<UIHallCorpsCreate>
{
    public InputField IptCorpsName, IptCorpsDesc;
    public LevelStepper LvlLimit;
    public LogoEditor Logo;
    public UIBuyButton BtnCreate;

    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void Initialize()
    {
        IptCorpsName.Limit = (int)Tables.CommonCfgInfo.UsrNameMaxLen;
        IptCorpsDesc.Limit = (int)GlobalConfig.Instance.CorpsDescMaxLen;
        LvlLimit.Level = CorpsManager.OpenLevel;
        Logo.Show(CorpsLogo.Random);
        if (Tables.CommonCfgInfo.CorpsConsumes is [var price, ..])
            BtnCreate.Show(price, _ => OnClickCreateCorps());
        if (!Clan.IsInCorps)
            this.Watch(HallCorpsState.EnterAfterJoining, Clan.UpdateCallback);
    }

    /// <summary>
    /// The first failed check ends the attempt. Bad words in either field clear both, while the
    /// later text errors keep the input and move the focus to the field at fault. The cost comes
    /// last, so it is looked at for valid input only.
    /// </summary>
    private void OnClickCreateCorps()
    {
        var (name, desc) = (IptCorpsName.Text.Trim(), IptCorpsDesc.Text.Trim());
        if (Util.IsExistBadWords(name) || Util.IsExistBadWords(desc))
        {
            UIPopupTips.ShowLocalized("ErrorCode_19");
            (IptCorpsDesc.Text, IptCorpsName.Text) = ("", "");
        }
        else if (name == "")
            ShowError(IptCorpsName, "Corps_NameEmpty");
        else if (Util.IsDigital(name))
            ShowError(IptCorpsName, "Corps_NameDigital");
        else if (desc == "")
            ShowError(IptCorpsDesc, "Corps_DescEmpty");
        else if (Payment.IsCovered(Tables.CommonCfgInfo.CorpsConsumes))
            Clan.ReqCreateCorps(name, desc, LvlLimit.Level, Logo.LogoId);
    }

    private static void ShowError(InputField field, string textKey)
    {
        UIPopupTips.ShowLocalized(textKey);
        Focus.Set(field.SceneNode);
    }
}
