namespace Skirmish.Foundation;

/// <summary>A pool for objects of many classes, for callers that only know the class at run time.</summary>
public sealed class ClassPool<T> : KeyedPool<Type, T>, IPool
    where T : class
{
    public ClassPool() : base(static type => TypeFactory.CreateInstance(type) as T) => ObjectPoolManager.AddPool(this);

    public void Return(T item) => Return(item.GetType(), item);
}
