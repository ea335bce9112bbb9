namespace Skirmish.Battle;

/// <content>Coroutines that wait in battle time. The newest one is updated first.</content>
public partial class GameContext
{
    private LogicCoroutine? _coroutineList;

    /// <summary>
    /// Each yielded number is the time to wait before the next step, in battle milliseconds. The first step runs in the next update of the
    /// coroutines.
    /// </summary>
    public LogicCoroutine StartCoroutine(IEnumerator<int> itor)
    {
        // Not pooled, because the caller may read Active after the coroutine has ended.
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
