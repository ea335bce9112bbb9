namespace Skirmish.Screens;

/// <summary>Descriptions of game modes. If the camps have different tasks, there is a text for each of them.</summary>
public static class ModeTexts
{
    /// <summary>The goal in one sentence.</summary>
    public static string Target(GameMode mode, uint camp) => Find($"ModeTarget_{(int)mode}", camp);

    /// <summary>The goal as it is announced at the start of the battle.</summary>
    public static string Call(GameMode mode, uint camp) => Find($"GameTargetTips_{(int)mode}", camp);

    /// <summary>A task of the mode. Rows start at 1. Empty if there are no more tasks.</summary>
    public static string Task(GameMode mode, uint camp, int row) =>
        TaskOf(mode, 0, row) is { Length: > 0 } common ? common : TaskOf(mode, camp, row);

    /// <summary>A task for one camp only. Camp 0: the tasks of both.</summary>
    public static string TaskOf(GameMode mode, uint camp, int row) => Texts.Get($"GameModeTarget_{(int)mode}_{camp}_{row}");

    private static string Find(string key, uint camp) =>
        Texts.Get(key) is { Length: > 0 } common ? common : Texts.Get($"{key}_{camp}");
}
