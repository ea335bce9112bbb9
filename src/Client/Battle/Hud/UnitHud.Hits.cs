namespace Skirmish.Client;

/// <content>
/// Shows lost health at the end of the bar, and healed health behind it. Amounts that follow each other quickly are added up in one
/// number, so that numbers do not pile up over names and fighters.
/// </content>
public sealed partial class UnitHud
{
    // Seconds for which a player is marked after hitting the local player.
    private const double FoeTime = 1.5;

    // Seconds during which further amounts are added to the same number.
    private const double Moment = 2;

    // Seconds for which other bars leave room for the number.
    private const double Fresh = 2.5;

    // Scale of the numbers while no player is followed.
    private const float OthersScale = 0.7f;

    // Scene units.
    private static readonly Vector3 WidthOfNumber = new(1.2f, 0, 0);

    public SceneNode LostNode;
    public SceneNode GainedNode;

    /// <summary>Marks players who have hit the local player.</summary>
    [Optional] public SceneNode? FoeNode;

    private Sum _lost, _gained;
    private double _foeUntil;

    /// <param name="takesOver">If true, a number that is already shown switches to this template.</param>
    public void ShowLoss(string template, long amount, bool takesOver) => _lost.Add(LostNode, template, amount, takesOver);

    public void ShowGain(string template, long amount) => _gained.Add(GainedNode, template, amount, takesOver: false);

    private void MarkFoe(Entity? attacker)
    {
        foreach (var bar in Named)
        {
            if (bar != this && attacker?.OwnerPlayer is { } foe && bar._unit!.Entity.OwnerPlayer == foe)
                bar._foeUntil = Clock.Time + FoeTime;
        }
    }

    private void ShowFight()
    {
        if (_gained.IsOn(GainedNode))
            GainedNode.LocalPosition = LostNode.LocalPosition + (_lost.IsOn(LostNode) ? WidthOfNumber : Vector3.Zero);
        if (FoeNode)
            FoeNode.SetActive(Clock.Time < _foeUntil);
    }

    private struct Sum
    {
        private FloatText? _text;
        private long _amount;
        private double _since;
        private double _last;

        public readonly bool IsFresh => Clock.RealTime < _last + Fresh;

        /// <summary>Checks the parent, because a number that has faded out was returned to its pool and may be in use elsewhere.</summary>
        public readonly bool IsOn(SceneNode place) => _text && _text.SceneNode.Parent == place;

        public void Add(SceneNode place, string template, long amount, bool takesOver)
        {
            var isShown = IsOn(place);
            var goesOn = isShown && Clock.RealTime < _since + Moment;
            if (!goesOn)
                (_amount, _since) = (0, Clock.RealTime);
            _amount += amount;
            _last = Clock.RealTime;
            var text = Utility.ToCachedString(_amount);
            if (goesOn && !takesOver)
            {
                _text!.Grow(text);
                return;
            }

            if (isShown)
                _text!.Destroy(usePool: true);
            _text = FloatText.Begin(template, text, place, Vector3.Zero);
            if (!_text)
                return;
            _text.SceneNode.SetLayer(Layers.Default);
            if (GameStuff.LockPlayer == null)
                _text.SceneNode.LocalScale = new(OthersScale);
        }

        /// <summary>Leaves the number in the scene, so that it can still be read after the unit has gone.</summary>
        public void LetGo(SceneNode place)
        {
            if (IsOn(place))
                _text!.SceneNode.SetParent(null, keepWorld: true);
            this = default;
        }
    }
}
