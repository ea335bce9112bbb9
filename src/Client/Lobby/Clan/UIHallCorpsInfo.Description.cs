namespace Skirmish.Client;

/// <content>The description of the clan. Officers can edit it in place, and save it with a button.</content>
public sealed partial class UIHallCorpsInfo
{
    // The unsaved description, and the player who wrote it, because another player may log in before it is saved.
    private static string? _editDesc;
    private static string _editor = "";

    public Label TxtDesc;

    /// <summary>Shown instead of the text if the player may edit it.</summary>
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
