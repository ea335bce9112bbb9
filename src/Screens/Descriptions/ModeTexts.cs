namespace Skirmish.Screens;

/// <summary>What players are told about a mode. Where the sides have different things to do, each has a text of its own.</summary>
public static class ModeTexts
{
    /// <summary>What it is about, in a sentence.</summary>
    public static string Target(GameMode mode, uint camp) => Find($"ModeTarget_{(int)mode}", camp);

    /// <summary>The same, as it is called out when the battle begins.</summary>
    public static string Call(GameMode mode, uint camp) => Find($"GameTargetTips_{(int)mode}", camp);

    /// <summary>One thing to do after the other, counted from 1; empty when there are no more.</summary>
    public static string Task(GameMode mode, uint camp, int row) =>
        TaskOf(mode, 0, row) is { Length: > 0 } common ? common : TaskOf(mode, camp, row);

    /// <summary>Only what this camp is told; 0: what both are.</summary>
    public static string TaskOf(GameMode mode, uint camp, int row) => Texts.Get($"GameModeTarget_{(int)mode}_{camp}_{row}");

    private static string Find(string key, uint camp) =>
        Texts.Get(key) is { Length: > 0 } common ? common : Texts.Get($"{key}_{camp}");
}
