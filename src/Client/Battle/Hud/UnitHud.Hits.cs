namespace Skirmish.Client;

/// <content>
/// What the unit loses stands at the end of its bar, what it gets back behind that. More of it within a moment is added to the same
/// number: a fight is one number that grows, not a heap of them over names and fighters.
/// </content>
public sealed partial class UnitHud
{
    // Whoever has hit the player is marked for so many seconds.
    private const double FoeTime = 1.5;

    // Seconds that a number takes in what follows.
    private const double Moment = 2;

    // Bars leave room for the next number for so many seconds.
    private const double Fresh = 2.5;

    // Numbers of fights that are nobody's here are smaller.
    private const float OthersScale = 0.7f;

    // In units of the scene.
    private static readonly Vector3 WidthOfNumber = new(1.2f, 0, 0);

    public SceneNode LostNode;
    public SceneNode GainedNode;

    /// <summary>Marks who hits the player.</summary>
    [Optional] public SceneNode? FoeNode;

    private Sum _lost, _gained;
    private double _foeUntil;

    /// <param name="takesOver">A number that is there already gets this look too.</param>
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

        /// <summary>One that has faded is in its pool again, or belongs to somebody else.</summary>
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

        /// <summary>The last number can still be read when the unit is gone.</summary>
        public void LetGo(SceneNode place)
        {
            if (IsOn(place))
                _text!.SceneNode.SetParent(null, keepWorld: true);
            this = default;
        }
    }
}
