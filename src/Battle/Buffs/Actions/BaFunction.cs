namespace Skirmish.Battle;

/// <summary>Runs functions once per effect interval of the buff, or once when the buff ends.</summary>
[ResMeta(typeof(BaFunctionMeta))]
public sealed class BaFunction : FunctionBuffAction<BaFunctionMeta>
{
    public override void OnEffect()
    {
        if (!Meta.Stop)
            Run(Source, Owner);
    }

    protected override void OnStop()
    {
        if (Meta.Stop)
            Run(Source, Owner);
    }
}

public class BaFunctionMeta : FunctionBuffActionMeta
{
    public bool Stop;
}
