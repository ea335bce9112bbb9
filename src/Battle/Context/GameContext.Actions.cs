namespace Skirmish.Battle;

/// <content>Actions that last several frames, such as a flight or a push.</content>
public partial class GameContext
{
    private readonly List<GameAction> _actionList = new(InitialCapacity.Large);

    /// <summary>Starts an action. It is updated every frame until it ends.</summary>
    public void AddAction(GameAction action, GameActionParam ga)
    {
        _actionList.Add(action);
        action.Start(this, ga);
    }

    public void AddAction<T>(GameActionParam ga)
        where T : GameAction, new()
    {
        var action = ObjectPool<T>.DefaultAlloc();
        action.Pool = ObjectPool<T>.Default;
        AddAction(action, ga);
    }

    /// <summary>Actions that are added during the loop run in the same frame.</summary>
    protected void UpdateActions()
    {
        for (var i = 0; i < _actionList.Count;)
        {
            var action = _actionList[i];
            if (action.Update())
            {
                i++;
                continue;
            }

            action.Stop();
            _actionList.RemoveAt(i);
            action.Pool?.RecycleObject(action);
        }
    }
}
