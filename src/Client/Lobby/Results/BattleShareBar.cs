namespace Skirmish.Client;

/// <summary>A value of one player, with their share of the team's total.</summary>
public sealed class BattleShareBar : Component
{
    public Label TxtValue;
    public Slider SldShare;

    public void Show(uint value, long all)
    {
        SldShare.Value = all == 0 ? 0 : (float)value / all;
        TxtValue.Text = $"{Util.NumberToString(value)} · {SldShare.Value * 100:0}%";
    }
}
