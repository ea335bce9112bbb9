using System.Globalization;

namespace Skirmish.Client;

/// <summary>One attribute of the clan, shown as a room of its house: its bonus, its points, and points that are not saved yet.</summary>
public sealed class UICorpsAttrPointItem : Component
{
    public Image ImgRoom;
    public Label TxtName, TxtDesc, PointCnt;
    public Button BtnInc, BtnDec;
    /// <summary>Played when the attribute has gained points.</summary>
    public ClipPlayer LevelUpEffect;
    public string LevelUpAudio = "";

    private int _idx;
    private Action? _changed;

    /// <summary>The saved points.</summary>
    public uint OldPoints { get; private set; }

    /// <summary>Points that the player has added but not saved yet.</summary>
    public uint AddPoints
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Begin(int idx, Action changed)
    {
        (_idx, _changed) = (idx, changed);
        ImgRoom.Sprite = ResourceManager.Load<Sprite>($"kit/room{idx}");
        Refresh();
    }

    public void SetPoints(uint points, bool showGrowth)
    {
        if (showGrowth && points > OldPoints)
        {
            LevelUpEffect.Replay("grow");
            AudioManager.Instance.PlaySound(LevelUpAudio);
        }
        (OldPoints, AddPoints) = (points, 0);
    }

    public void ShowButtons(bool isOfficer, bool hasMore)
    {
        BtnInc.SceneNode.SetActive(isOfficer);
        BtnDec.SceneNode.SetActive(isOfficer);
        BtnInc.Interactable = hasMore;
        BtnDec.Interactable = AddPoints > 0;
    }

    private void Refresh()
    {
        TxtName.Text = Texts.Get($"Corps_AttrType_{_idx}");
        var points = OldPoints + AddPoints;
        var bonus = (GameConfig.Instance.CorpsAttrs.ElementAtOrDefault(_idx)?.Ratio ?? 0) * Math.Max(1, points);
        var percent = string.Create(CultureInfo.InvariantCulture, $"+{FixedMath.FixToDouble(Math.Abs(bonus)) * 100:0.##}%");
        var description = Texts.Get($"Corps_AttrDesc_{_idx}", percent);
        TxtDesc.Text = points == 0 ? Texts.Get("Corps_AttrFirst", description) : description;
        PointCnt.Text = AddPoints == 0 ? $"{OldPoints}" : $"{OldPoints} (<color=#3F7D3A>+{AddPoints}</color>)";
    }

    [Control] private void OnInc() => SetAddPoints(AddPoints + 1);

    [Control] private void OnDec() => SetAddPoints(AddPoints - 1);

    private void SetAddPoints(uint points)
    {
        AddPoints = points;
        _changed?.Invoke();
    }
}
