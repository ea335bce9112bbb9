namespace Skirmish.Client;

/// <summary>Leads players to where something can be done.</summary>
public static class FunctionSkip
{
    /// <summary>False where nothing can be done at once, as with days that have to pass.</summary>
    /// <param name="exec">False only asks whether it could.</param>
    public static bool SkipTo(bool exec, Msg.Cond cond)
    {
        var isBattle = cond.Type is >= Msg.CONDTYPE.WinPvp and <= Msg.CONDTYPE.CumulativeReceiveDamage;
        if (isBattle && exec)
            HallState.Go(HallMainState.Name);
        return isBattle;
    }
}
