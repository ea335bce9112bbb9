namespace Skirmish.Battle;

/// <summary>A battle about one area, which makes itself known here.</summary>
public interface ICtrlAreaMonitor
{
    ComCtrlArea? CtrlArea { get; set; }
}
