namespace Skirmish.Battle;

/// <content>Damage shields. The newest absorbs damage first.</content>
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

    /// <summary>Returns the damage that remains after the shields.</summary>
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
                shield = RemoveUsedUp(shield);
        }

        return damage;
    }

    private void RemoveAllShields()
    {
        while (_shields != null)
            RemoveUsedUp(_shields);
    }

    /// <summary>Removes the shield, and returns the next one.</summary>
    private HpShield? RemoveUsedUp(HpShield shield)
    {
        var next = shield.Next;
        RemoveSheld(shield);
        shield.NotifyUseOut();

        // The callback may have removed the next shield too.
        return next is { Active: false } ? _shields : next;
    }
}
