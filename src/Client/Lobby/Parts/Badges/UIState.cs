namespace Skirmish.Client;

/// <summary>A badge on a button, with a count if there is one. In templates: <c>&lt;UIState DCType="Email"/&gt;</c>.</summary>
public sealed class UIState : Component
{
    private const int MaxCount = 99;

    public eDataCheckType DCType;

    /// <summary>Shown if there is no count, or no label for it.</summary>
    [Optional] public Image? Img;

    // The count and its background.
    [Optional] public Label? Txt;
    [Optional] public Image? Img2;

    /// <summary>Played when the badge appears while it is on the screen.</summary>
    public string AudioName = "";

    private bool? _isLit;

    protected override void OnCreate()
    {
        if (Badge.Of(DCType) is { } badge)
            this.Watch(() => Show(badge.Count(), badge.HasNews()), badge.Changes);
        else
            Show(0, hasNews: false);
    }

    private void Show(int count, bool hasNews)
    {
        var (isCounted, isLit) = (count > 0 && Txt, count > 0 || hasNews);
        if (isLit && _isLit == false && AudioName != "")
            AudioManager.Instance.PlaySound(AudioName);
        _isLit = isLit;
        UIUtility.SetActive(Img, !isCounted && isLit);
        UIUtility.SetActive(Img2, isCounted);
        UIUtility.SetActive(Txt, isCounted);
        UIUtility.SetText(Txt, count > MaxCount ? $"{MaxCount}+" : $"{count}");
    }
}
