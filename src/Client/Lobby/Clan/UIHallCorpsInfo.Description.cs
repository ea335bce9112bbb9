namespace Skirmish.Client;

/// <content>What the clan says of itself. Officers write it there and then, and save it when they like it.</content>
public sealed partial class UIHallCorpsInfo
{
    // What he has written and not saved yet, and who he is: somebody else may sign in meanwhile.
    private static string? _editDesc;
    private static string _editor = "";

    public Label TxtDesc;

    /// <summary>In place of the text, for whoever may change it.</summary>
    public InputField IptDesc;
    public SceneNode NodeDescModifying;

    private void RefreshDesc(CorpsInfo corps)
    {
        var mayChange = Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Desc);
        TxtDesc.Text = mayChange ? "" : corps.Desc;
        IptDesc.SceneNode.SetActive(mayChange);
        if (!mayChange || _editor != Self.UserId || _editDesc is "" || _editDesc == corps.Desc)
            _editDesc = null;
        if (!IptDesc.IsEditing)
            IptDesc.Text = _editDesc ?? corps.Desc;
        NodeDescModifying.SetActive(_editDesc != null);
    }

    private void OnDescEditFinish(string text)
    {
        (_editDesc, _editor) = (text, Self.UserId);
        RefreshCorpsInfo();
    }

    [Control]
    private void OnClickSaveDesc()
    {
        var desc = _editDesc;
        _editDesc = null;
        if (Util.IsExistBadWords(desc))
            UIPopupTips.ShowLocalized("ErrorCode_19");
        else if (desc != null)
            Clan.ReqChangeDesc(desc);
        RefreshCorpsInfo();
    }
}
