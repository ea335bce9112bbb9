namespace Skirmish.Battle;

/// <content>Shields of hit points; the newest takes the damage first.</content>
public partial class ComGameUnit
{
    private HpShield? _shields;

    public long ShieldVal
    {
        get
        {
            var sum = 0L;
            foreach (var shield in _shields)
                sum += shield.Val;

            return sum;
        }
    }

    public void AddHpShield(HpShield shield)
    {
        shield.Active = true;
        shield.AddToList(ref _shields);
    }

    public void RemoveSheld(HpShield shield)
    {
        shield.Active = false;
        shield.RemoveFromList(ref _shields);
    }

    /// <summary>Answers what the shields leave of the damage.</summary>
    private long AbsorbByShields(long damage)
    {
        var shield = _shields;
        while (shield != null && damage > 0)
        {
            if (shield.Val <= 0)
            {
                shield = shield.Next;
                continue;
            }

            var absorbed = FixedMath.Min(shield.Val, damage);
            damage -= absorbed;
            shield.Val -= absorbed;
            if (shield.Val == 0)
                shield = Drop(shield);
        }

        return damage;
    }

    private void DropShields()
    {
        while (_shields != null)
            Drop(_shields);
    }

    /// <summary>Answers the shield after it.</summary>
    private HpShield? Drop(HpShield shield)
    {
        var next = shield.Next;
        RemoveSheld(shield);
        shield.NotifyUseOut();

        // Whoever was told may have taken the next one back too.
        return next is { Active: false } ? _shields : next;
    }
}
