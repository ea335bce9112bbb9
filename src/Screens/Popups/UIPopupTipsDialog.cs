using System.Globalization;

namespace Skirmish.Screens;

/// <summary>A dialog with a title and several paragraphs.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupTipsDialog")]
public sealed class UIPopupTipsDialog : UIMenu<UIPopupTipsDialog>
{
    public Label Title;

    /// <summary>Template of a paragraph. Contains a label.</summary>
    public SceneNode TipsTmpl;
    public SceneNode TipsRoot;

    public static void Show(string title, params IEnumerable<string> tips) => ShowPopup().Init(title, tips);

    /// <summary>Shows the texts prefix_1, prefix_2 and so on. The text prefix_Count contains their maximum number.</summary>
    public static void ShowLocalized(string title, string prefix)
    {
        if (!int.TryParse(Texts.Get($"{prefix}_Count"), CultureInfo.InvariantCulture, out var count) || count <= 0)
            return;

        var tips = Enumerable.Range(1, count).Select(i => Texts.Get($"{prefix}_{i}")).Where(text => text != "").ToArray();
        if (tips.Length > 0)
            Show(title, tips);
    }

    private void Init(string title, IEnumerable<string> tips)
    {
        Title.Text = title;
        Utility.RemoveAllChild(TipsRoot, "");
        foreach (var tip in tips)
        {
            var row = TipsTmpl.Copy();
            row.SetParent(TipsRoot);
            row.SetActive(true);
            if (row.GetBelow<Label>(inactive: true) is { } label)
                label.Text = tip;
        }
    }
}
