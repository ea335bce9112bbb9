namespace Skirmish.Foundation;

/// <summary>A reusable object, initialized before each use and reset afterwards.</summary>
public interface IInitializable
{
    void Initialize();
    void Uninitialize();
}

public interface IInitializable<in T>
{
    void Initialize(T data);
    void Uninitialize();
}

public interface IInitializable<in T1, in T2>
{
    void Initialize(T1 p1, T2 p2);
    void Uninitialize();
}

public interface IInitializable<in T1, in T2, in T3>
{
    void Initialize(T1 p1, T2 p2, T3 p3);
    void Uninitialize();
}
