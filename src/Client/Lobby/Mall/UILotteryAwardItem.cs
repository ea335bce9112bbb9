using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// The result of one draw of the lottery: an item or a closed chest. An item that the player already owned flips over to show its
/// replacement.
/// </summary>
public sealed class UILotteryAwardItem : UIAwardItem
{
    private const float FlipSeconds = 0.25f;

    private List<AwardConsumeHandler.AppendAward>? _shown;
    private Routine? _convert;

    /// <summary>True while an item that the player already owned is being replaced.</summary>
    public bool IsConverting => _convert is { Done: false };

    public void Show(List<AwardConsumeHandler.AppendAward> draw)
    {
        if (_shown == draw)
            return;
        _shown = draw;
        var chest = draw[0].Award.BoxId;
        InitAward(chest != 0 ? new() { Type = Msg.ITEMTYPE.Box, Para = { (int)chest } } : draw[0].Award);
        SceneNode.LocalScale = new(0.6f);
        SceneNode.ScaleTo(1, FlipSeconds).Ease(Ease.OutBack);
        if (chest == 0 && draw.Count > 1)
            _convert = StartRoutine(ShowConvert(draw[1].Award));
    }

    private IEnumerator ShowConvert(Msg.Award award)
    {
        yield return Wait.Seconds(1);
        SceneNode.ScaleTo(new Vector3(0, 1, 1), FlipSeconds);
        yield return Wait.Seconds(FlipSeconds);
        InitAward(award);
        SceneNode.ScaleTo(1, FlipSeconds);
    }
}
