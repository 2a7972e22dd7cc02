using Stage;

namespace Zuzu;

/// <summary>Makes a pool of pets, takes one out and gives it back.</summary>
public sealed class LOOK_PoolManager : Component
{
    public ObjectPool Pets { get; private set; } = null!;

    public void TakePet() => Pets.Take();

    protected override void OnCreated()
    {
        Pets = Object.Add<ObjectPool>(pool =>
        {
            (pool.Template, pool.Preload, pool.PreloadFrames, pool.Limit) = ("gallery/toolbox/Pet", 2, 10, 2);
            (pool.CullAbove, pool.SecondsToCull, pool.CullPerPass) = (2, 30, 5);
        });
        Pets.GiveBack(Pets.Take());
    }
}
