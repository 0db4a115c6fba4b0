using System.Reflection;
using Engine.SceneFiles;

namespace Korb_Mirel;

/// <summary>Checks the scenes for ids of products that don't exist. An offer with a misspelt id would never be shown, so nobody would notice.</summary>
internal sealed class ProductRule : ISceneRule
{
    private static readonly HashSet<string> _known =
        [.. typeof(MyIAPManager).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)];

    public void Check(CheckedScene scene)
    {
        foreach (ShownIfSold offer in scene.All<ShownIfSold>())
            CheckEach(scene, offer, nameof(offer.Product), offer.Product);
        foreach (ForSale offer in scene.All<ForSale>().Where(offer => offer.LargerProduct != ""))
            CheckEach(scene, offer, nameof(offer.LargerProduct), [offer.LargerProduct]);
        foreach (Product product in scene.All<Product>())
            CheckEach(scene, product, nameof(product.Id), [product.Id]);
    }

    private static void CheckEach(CheckedScene scene, object thing, string member, IEnumerable<string> products)
    {
        foreach (string product in products.Where(product => !_known.Contains(product)))
            scene.Mistake(thing, $"there is no product {product}", member);
    }
}
