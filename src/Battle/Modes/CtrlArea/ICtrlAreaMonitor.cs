namespace Skirmish.Battle;

/// <summary>A mode with a control area. The area sets this property itself.</summary>
public interface ICtrlAreaMonitor
{
    ComCtrlArea? CtrlArea { get; set; }
}
