namespace Skirmish.Battle;

/// <content>Actions that go on for some frames, such as a flight or a push.</content>
public partial class GameContext
{
    private readonly List<GameAction> _actionList = [];

    /// <summary>Starts the action; it is updated each frame until it ends itself.</summary>
    public void AddAction(GameAction action, GameActionParam ga)
    {
        _actionList.Add(action);
        action.Start(this, ga);
    }

    public void AddAction<T>(GameActionParam ga)
        where T : GameAction, new() => AddAction(new T(), ga);

    /// <summary>Whoever fires something heavy is pushed the other way. A distance of 0 is none.</summary>
    public void PushBack(Entity shooter, Vector2d dir, long distance, int timeMs)
    {
        if (distance > 0)
            AddAction<GaHitBack>(new GaHitBackParam { Source = shooter, Entity = shooter, Offset = dir.FixMul(distance), TimeMs = timeMs });
    }

    /// <summary>Actions that others add meanwhile run in the same frame.</summary>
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
        }
    }
}
