namespace Skirmish.Client;

/// <summary>The menu with the player's expressions (emotes).</summary>
public sealed class UiExpressionCtrlItem : UIPlayerCtrlItem
{
    public SlideMenu ExpresionPanel;

    /// <summary>One image for each menu entry.</summary>
    public Image[] Pictures;

    public override void HideForGuide() => ExpresionPanel.SceneNode.SetActive(false);

    protected override void OnAwake() => ExpresionPanel.ChooseCallback = OnClickExpressionItem;

    protected override void OnInitializeContext() => ExpresionPanel.SceneNode.SetActive(false);

    protected override void OnInitializePlayer()
    {
        var expressions = Player!.ExpressionList;
        ExpresionPanel.SceneNode.SetActive(expressions.Count > 0);
        for (var i = 0; i < Pictures.Length; i++)
        {
            ExpresionPanel.Entries[i].SetActive(i < expressions.Count);
            if (i < expressions.Count)
                Pictures[i].Sprite = ExpressionHud.GetPicture(expressions[i]);
        }
    }

    private void OnClickExpressionItem(int idx)
    {
        FrameCommandHelper.SendHostCommand<CommandExpression>(expression => expression.Id = (int)Player!.ExpressionList[idx]);
    }
}
