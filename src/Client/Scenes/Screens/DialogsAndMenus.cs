using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Dialogs, menus and tooltips.</summary>
public sealed class DialogsAndMenus : Showcase
{
    public DialogsAndMenusPage Page { get; private set; }

    protected override void OnCreate() => Page = DialogsAndMenusPage.Create(SceneNode, usePool: false)!;
}

[ResourceConfig("Scenes/DialogsAndMenus")]
public sealed class DialogsAndMenusPage : PrefabInstance<DialogsAndMenusPage>
{
    private static readonly Msg.Award[] Awards =
    [
        new() { Type = Msg.ITEMTYPE.Money, Para = { 200 } }, new() { Type = Msg.ITEMTYPE.Crystal, Para = { 1 } },
        new() { Type = Msg.ITEMTYPE.Box, Para = { 2, 5 } }, new() { Type = Msg.ITEMTYPE.Expression, Para = { 2 } },
    ];

    public Label Answer;
    public SceneNode[] Things;
    public Rectangle[] Corners;
    public UIKeyValue Pair;

    protected override void OnStart() => (Pair.Key.Text, Pair.Value.Text) = ("Patience", "7");

    [Control] private void OnTell() => UIPopupDialog.Open1(null, Texts.Get("Tips_10"), callback: ShowAnswer);

    [Control] private void OnAsk() => UIPopupDialog.OpenYesNo("Leave the bench?", "Your side will have to do without you.", ShowAnswer);

    [Control]
    private void OnMenu() => UIPopupButtonMenu.Show(
        Answer.SceneNode.Position, ("Look closer", () => Answer.Text = "Closer"),
        ("Say hello", () => Answer.Text = "Hello"), ("Go on", null));

    [Control]
    private void OnThing(Pointer pointer) =>
        UIPopupTips.ShowItem(pointer.Pressed, Awards[Array.IndexOf(Things, pointer.Pressed)]);

    [Control]
    private void OnCorner(Pointer pointer) =>
        UIPressTips.Show(pointer.Pressed!.Rectangle!, Texts.Get("Tips_Ticket"), Texts.Get("Tips_Ticket_Des"));

    private void ShowAnswer(UIPopupDialog.ButtonType button) => Answer.Text = button.ToString();
}
