using System.Reflection;
using System.Text;
using Game;

namespace Tools.Build;

/// <summary>The classes that scripts see, with their members, for modders who have only the published game.</summary>
public static class ScriptTypes
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    public static Step List()
    {
        var text = "脚本看得见的类和成员。“static”的以类名调用，其余以对象调用。\r\n"
            + string.Concat(ExampleGenConfig.LuaCallCSharp.Concat(ExampleGenConfig.Met).Distinct().OrderBy(type => type.Name, StringComparer.Ordinal).Select(Describe));
        return new("types for scripts", Keys.Of(text), () => [new OutputFile("Scripts/类与成员.txt", Encoding.UTF8.GetBytes(text))]);
    }

    private static string Describe(Type type)
    {
        var members = type.IsEnum ? Enum.GetNames(type).Select((name, place) => $"{name} = {Enum.GetValuesAsUnderlyingType(type).GetValue(place)}")
            : type.GetMembers(Public).Where(member => member.DeclaringType != typeof(object) && !ExampleGenConfig.IsBlack(member))
                .Select(Describe).OfType<string>().Distinct().Order(StringComparer.Ordinal);
        return $"\r\n{type.Name}\r\n" + string.Concat(members.Select(member => $"    {member}\r\n"));
    }

    /// <summary>Null for what a script has no use for.</summary>
    private static string? Describe(MemberInfo member) => member switch
    {
        FieldInfo field => $"{Static(field.IsStatic)}{field.Name}: {NameOf(field.FieldType)}",
        PropertyInfo property => $"{Static(property.GetAccessors().Any(accessor => accessor.IsStatic))}{property.Name}: {NameOf(property.PropertyType)}",
        MethodInfo { IsSpecialName: false } method =>
            $"{Static(method.IsStatic)}{method.Name}({string.Join(", ", method.GetParameters().Select(given => $"{NameOf(given.ParameterType)} {given.Name}"))}): {NameOf(method.ReturnType)}",
        _ => null,
    };

    private static string Static(bool isStatic) => isStatic ? "static " : "";

    private static string NameOf(Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;
}
