namespace Skirmish.Battle;

public interface IAttr
{
    long Value { get; }
    long GetParamValue(AttrParam param);
}
