namespace Skirmish.Battle;

/// <content>Routines that wait in battle time. The newest steps first.</content>
public partial class GameContext
{
    private LogicCoroutine? _coroutineList;

    /// <summary>
    /// Each yielded number is the battle milliseconds to wait before the next step. The first step is not taken here, but
    /// with those of the other routines.
    /// </summary>
    public LogicCoroutine StartCoroutine(IEnumerator<int> itor)
    {
        // Never used again: whoever started it may still ask whether it is active.
        var coroutine = new LogicCoroutine();
        coroutine.Start(itor);
        coroutine.AddToList(ref _coroutineList);
        return coroutine;
    }

    public void StopCoroutine(LogicCoroutine? corortine) => corortine?.Stop();

    public void StopCoroutine(IEnumerator<int> itor)
    {
        foreach (var coroutine in _coroutineList)
        {
            if (coroutine.Enumerator != itor)
                continue;

            coroutine.Stop();
            return;
        }
    }

    protected void UpdateCoroutine(int deltaMs)
    {
        foreach (var coroutine in _coroutineList)
            coroutine.Update(deltaMs);

        for (var coroutine = _coroutineList; coroutine != null;)
            coroutine = coroutine.Active ? coroutine.Next : coroutine.RemoveFromList(ref _coroutineList);
    }

    private void ClearAllCoroutines()
    {
        _coroutineList.UnlinkList();
        _coroutineList = null;
    }
}
