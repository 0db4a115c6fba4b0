using System.Collections.Concurrent;
using System.Reflection;
using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>Checks the constants by which a level's script refers to records of its scene: each must have the id of the record with that name.</summary>
internal sealed class ConstantRules : ISceneRule
{
    private static readonly ConcurrentDictionary<Assembly, Type[]> _constants = [];

    public void Check(CheckedScene scene)
    {
        foreach (LevelScript script in scene.All<LevelScript>())
        {
            Type[] all = _constants.GetOrAdd(script.GetType().Assembly,
                static assembly => [.. assembly.GetTypes().Where(type => type.IsDefined(typeof(IdsOfAttribute)))]);
            foreach (Type constants in all.Where(type => type.Namespace == script.GetType().Namespace))
                Check(scene, script, constants);
        }
    }

    private static void Check(CheckedScene scene, LevelScript script, Type constants)
    {
        Type kind = constants.GetCustomAttribute<IdsOfAttribute>()!.Type;
        ILookup<string, int> ids = scene.All<object>().Where(kind.IsInstanceOfType)
            .ToLookup(record => IdsOfAttribute.ConstantFor((string)Value(kind, record, "Name")), record => (int)Value(kind, record, "UniqueID"));
        foreach (FieldInfo constant in constants.GetFields().Where(field => field.IsLiteral))
        {
            int id = (int)constant.GetRawConstantValue()!;
            if (!ids.Contains(constant.Name))
                scene.Mistake(script, $"its {constants.Name}.{constant.Name} is {id}, but no {kind.Name} is called so");
            else if (!ids[constant.Name].Contains(id))
                scene.Mistake(script, $"its {constants.Name}.{constant.Name} is {id}, but here that has the number {ids[constant.Name].First()}");
        }
    }

    private static object Value(Type kind, object record, string field) => kind.GetField(field)!.GetValue(record)!;
}
