namespace Skirmish.Client;

/// <summary>The panel of modes in which each side has one unit to protect: the health of both, and the time.</summary>
public abstract class UICampHealthInfo<T, TMode> : UIModeInfo<T>
    where T : UICampHealthInfo<T, TMode>
    where TMode : class
{
    /// <summary>Shown in place of the time if the battle has no time limit.</summary>
    public SceneNode V;

    // The widgets of the own side and of the enemy side.
    public Image Camp1Slider;
    public Label Camp1Text;
    public Image Camp2Slider;
    public Label Camp2Text;

    private readonly (long Health, long MaxHealth)[] _shown = [(-1, -1), (-1, -1)];

    /// <summary>Returns null if the side has no such unit.</summary>
    protected abstract ComGameUnit? GetUnit(TMode mode, uint camp);

    /// <summary>Both values are in displayed points, like damage numbers.</summary>
    protected abstract string Describe(long health, long maxHealth);

    protected override void Initialize() => ShowTimeLeft(V);

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext is not TMode mode)
            return;

        Show(0, GetUnit(mode, CampOf(0)), Camp1Slider, Camp1Text);
        Show(1, GetUnit(mode, CampOf(1)), Camp2Slider, Camp2Text);
    }

    private void Show(int slot, ComGameUnit? unit, Image slider, Label text)
    {
        var isAlive = unit is { Entity: not null, IsAlive: true };
        slider.FillAmount = isAlive ? FixedMath.FixToFloat(unit!.HpAttr.ValueRatio) : 0;
        var current = isAlive ? (GameStuff.ToDisplay(unit!.HpAttr.Value), GameStuff.ToDisplay(unit.HpAttr.MaxValue)) : (0, 0);
        if (current == _shown[slot])
            return;

        _shown[slot] = current;
        text.Text = isAlive ? Describe(current.Item1, current.Item2) : "";
    }
}
