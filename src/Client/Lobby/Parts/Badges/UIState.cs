namespace Skirmish.Client;

/// <summary>A mark on a button: something waits behind it. In templates: <c>&lt;UIState DCType="Email"/&gt;</c>.</summary>
public sealed class UIState : Component
{
    private const int Most = 99;

    public eDataCheckType DCType;

    /// <summary>For what is not counted, or where there is no room for a number.</summary>
    [Optional] public Image? Img;

    // The number, and what it stands on.
    [Optional] public Label? Txt;
    [Optional] public Image? Img2;

    /// <summary>Played when something comes while the player looks on.</summary>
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
        UIUtility.SetText(Txt, count > Most ? $"{Most}+" : $"{count}");
    }
}
