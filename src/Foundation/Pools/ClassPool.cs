namespace Skirmish.Foundation;

/// <summary>Idle objects of many classes, for those who know the class only from a record.</summary>
public sealed class ClassPool<T> : IdleObjects<Type, T>, IPool
    where T : class
{
    public ClassPool() : base(static type => TypeFactory.CreateInstance(type) as T) => ObjectPoolManager.AddPool(this);

    public void Return(T item) => Return(item.GetType(), item);
}
