namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class ObjectPool
{
    public int CurrentUsedCount() => m_listState?.Count(busy => busy) ?? 0;

    public virtual void GiveBackAllObjects()
    {
        for (var i = PoolObjectCount() - 1; i >= 0; i--)
        {
            if (m_listState![i])
                GiveBackObject(m_listObject![i]);
        }
    }
}
