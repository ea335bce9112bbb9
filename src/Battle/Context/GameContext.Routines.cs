namespace Skirmish.Battle;

/// <content>Routines that wait in battle time.</content>
public partial class GameContext
{
    /// <summary>Each yielded number is the battle milliseconds to wait before the next step.</summary>
    public LogicCoroutine StartCoroutine(IEnumerator<int> itor) => throw new NotSupportedException("GameContext.StartCoroutine");

    public void StopCoroutine(LogicCoroutine? corortine) => corortine?.Stop();
    public void StopCoroutine(IEnumerator<int> itor) => throw new NotSupportedException("GameContext.StopCoroutine");
}
