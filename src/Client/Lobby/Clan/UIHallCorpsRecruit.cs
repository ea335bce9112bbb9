/*
 * Offers a default recruitment text for editing and sends the cleaned result.
 */
namespace Skirmish.Client;

/// <summary>Lets an officer write a recruitment message for the clan.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsRecruit")]
public sealed class UIHallCorpsRecruit : UIMenu<UIHallCorpsRecruit>
{
    public InputField Msg;

    protected override void Initialize()
    {
        Msg.Limit = (int)Tables.CommonCfgInfo.ChatMsgMaxLen;
        Msg.Text = Texts.Get("Corps_RecruitMsg");
    }

    [Control]
    private void OnClickRecurit()
    {
        // Must be tested before the next line removes the bad words. The cleaned text then stays
        // in the field, so a second click can send it. Text left empty by the cleaning is not
        // sent.
        var hasBadWords = Util.IsExistBadWords(Msg.Text);
        Msg.Text = Util.RemoveEmoji(Util.RemoveBadWord(Msg.Text)).Trim();
        if (hasBadWords)
            UIPopupTips.ShowLocalized("ErrorCode_19");
        else if (Msg.Text != "")
        {
            CorpsManager.Instance.ReqSendRecruit(Msg.Text);
            Close();
        }
    }
}
