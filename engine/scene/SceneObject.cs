using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>
/// A named node of the scene: a place relative to its parent, an active flag, children in drawing order, components.
/// World space has x to the right, y up and z away from the viewer.
/// </summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private SceneObject[]? _childSnapshot;
    private SceneObject? _parent;
    private Vector3 _position;
    private Vector3 _rotation;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldStale = true;
    private bool _activeSelf = true;

    public SceneObject(string name = "", SceneObject? parent = null)
    {
        Name = name;
        _parent = parent;
        ActiveInHierarchy = parent is null || parent.ActiveInHierarchy;
        Layer = parent?.Layer ?? 0;
        if (parent is null)
            Scene.AddRoot(this);
        else
            parent.Link(this, parent._children.Count);
    }

    public string Name { get; set; }

    /// <summary>Cameras draw by layer; children get their parent's layer when they are put under it.</summary>
    public int Layer { get; set; }

    /// <summary>True from the call of Destroy on. Reading such an object stays harmless; it keeps its last place.</summary>
    public bool IsDestroyed { get; private set; }

    public bool ActiveInHierarchy { get; private set; }

    public bool ActiveSelf => _activeSelf;

    /// <summary>The object's view rectangle, or null for a plain scene object.</summary>
    public ViewRect? Rect { get; internal set; }

    public SceneObject? Parent => _parent;

    /// <summary>The children as they are now, first drawn first. The array never changes, so the scene may while it is walked.</summary>
    public IReadOnlyList<SceneObject> Children => ChildArray;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The components as a plain list, for what walks the scene each frame.</summary>
    internal List<Component> ComponentList => _components;

    internal SceneObject[] ChildArray => _childSnapshot ??= [.. _children];

    /// <summary>Position relative to the parent (for view elements: of the pivot relative to the parent's pivot).</summary>
    public Vector3 LocalPosition
    {
        get
        {
            Rect?.Refresh();
            return _position;
        }
        set
        {
            // The rectangle first: it brings itself up to date, which moves the object.
            Rect?.TakeLocalPosition(value);
            _position = value;
            MarkMoved();
        }
    }

    /// <summary>Turns about x, y and z in degrees.</summary>
    public Vector3 LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Position in the world.</summary>
    public Vector3 Position
    {
        get => World.Translation;
        set
        {
            if (_parent is null)
                LocalPosition = value;
            else if (Matrix4x4.Invert(_parent.World, out var inverse))
                LocalPosition = Vector3.Transform(value, inverse);
        }
    }

    /// <summary>From local to world coordinates, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            Rect?.Refresh();
            if (!_worldStale)
                return _world;
            _world = Matrix4x4.CreateScale(_scale);
            if (_rotation != Vector3.Zero)
            {
                const float Degree = MathF.PI / 180;
                _world *= Matrix4x4.CreateFromYawPitchRoll(_rotation.Y * Degree, _rotation.X * Degree, _rotation.Z * Degree);
            }
            _world.Translation = _position;
            if (_parent is not null)
                _world *= _parent.World;
            _worldStale = false;
            return _world;
        }
    }

    /// <summary>Puts the object last under another parent (null: the scene's top); its local place and turn stay as they are.</summary>
    public void SetParent(SceneObject? parent)
    {
        if (IsDestroyed || parent == _parent || parent is { IsDestroyed: true })
            return;
        for (var up = parent; up is not null; up = up._parent)
        {
            if (up == this)
                throw new InvalidOperationException($"\"{Name}\" can't be put under its own child \"{parent!.Name}\".");
        }
        Unlink();
        _parent = parent;
        if (parent is null)
            Scene.AddRoot(this);
        else
            parent.Link(this, parent._children.Count);
        Rect?.MarkStale();
        MarkMoved();
        SpreadActive();
    }

    /// <summary>The place among the siblings: 0 is drawn first, the last one on top.</summary>
    public int SiblingIndex
    {
        get => _parent?._children.IndexOf(this) ?? Scene.IndexOfRoot(this);
        set
        {
            if (IsDestroyed || _parent is null)
                return;
            _parent._children.Remove(this);
            _parent.Link(this, Math.Clamp(value, 0, _parent._children.Count));
        }
    }

    public void SetActive(bool active)
    {
        if (IsDestroyed || _activeSelf == active)
            return;
        _activeSelf = active;
        SpreadActive();
    }

    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
            child.SetLayer(layer);
    }

    // ---- components

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());

    public Component AddComponent(Type type) => AddComponent((Component)Activator.CreateInstance(type)!);

    /// <summary>Takes a component that was made elsewhere; its "created" hook runs at once when this object is active.</summary>
    public Component AddComponent(Component component)
    {
        component.Attach(this);
        _components.Add(component);
        if (ActiveInHierarchy && !IsDestroyed)
            component.Awaken();
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }
        return null;
    }

    /// <summary>The first one on the object itself or the nearest object above it.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var at = this; at is not null; at = at._parent)
        {
            if (at.GetComponent<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first one on the object itself or below it, depth first.</summary>
    public T? GetComponentInChildren<T>(bool withInactive = true) where T : class
    {
        if (!withInactive && !ActiveInHierarchy)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        foreach (var child in ChildArray)
        {
            if (child.GetComponentInChildren<T>(withInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All of a kind on the object and below it, depth first.</summary>
    public IEnumerable<T> GetComponentsInChildren<T>() where T : class
    {
        foreach (var component in _components.ToArray())
        {
            if (component is T found && !component.IsDestroyed)
                yield return found;
        }
        foreach (var child in ChildArray)
        {
            foreach (var found in child.GetComponentsInChildren<T>())
                yield return found;
        }
    }

    internal void Forget(Component component) => _components.Remove(component);

    // ---- finding

    /// <summary>A descendant by relative path ("Panel/Title"), hidden ones too; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            at = at.Child(path.AsSpan(part));
            if (at is null)
                return null;
        }
        return at;
    }

    private SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in _children)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }

    /// <summary>The first descendant of that name at any depth, hidden ones too.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name == name)
                return child;
            if (child.FindDeep(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The way from the scene's top, for messages.</summary>
    public string Path => _parent is null ? Name : _parent.Path + "/" + Name;

    // ---- copies and the end

    /// <summary>
    /// A copy with all children, hidden ones too, and all components; references between them point into the copy.
    /// A copy of a hidden object is hidden.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null) => SceneCopy.Make(this, parent);

    /// <summary>
    /// Ends the object and all below it. From now on it counts as missing and none of its hooks, tasks or tweens run;
    /// what remains is cleared away at the end of the frame. A second call does nothing.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        Unlink();
        MarkDestroyed();
        Scene.Condemn(this);
    }

    /// <summary>Destroys the object after some seconds of game time.</summary>
    public void Destroy(float seconds) => Scene.DestroyLater(this, seconds);

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in _children)
            child.MarkDestroyed();
    }

    /// <summary>Runs the "destroyed" hooks, children last, at the end of the frame.</summary>
    internal void Finish()
    {
        foreach (var component in _components.ToArray())
            component.Finish();
        foreach (var child in ChildArray)
            child.Finish();
    }

    internal void MarkMoved()
    {
        if (_worldStale)
            return;
        _worldStale = true;
        foreach (var child in _children)
            child.MarkMoved();
    }

    /// <summary>Sets the local position without telling the view rectangle: it is the one who calls.</summary>
    internal void PlaceFromRect(Vector2 position)
    {
        if (_position.X == position.X && _position.Y == position.Y)
            return;
        _position = new Vector3(position, _position.Z);
        MarkMoved();
    }

    private void Link(SceneObject child, int index)
    {
        _children.Insert(index, child);
        _childSnapshot = null;
    }

    private void Unlink()
    {
        if (_parent is null)
        {
            Scene.RemoveRoot(this);
            return;
        }
        _parent._children.Remove(this);
        _parent._childSnapshot = null;
    }

    private void SpreadActive()
    {
        var active = _activeSelf && (_parent is null || _parent.ActiveInHierarchy);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        foreach (var component in _components.ToArray())
            component.ActiveChanged(active);
        foreach (var child in ChildArray)
            child.SpreadActive();
    }

    public override string ToString() => Name;
}

public static class Existence
{
    /// <summary>False for null and for an object that was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? what) => what is { IsDestroyed: false };

    /// <summary>False for null, for a removed component and for one whose object was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? what) => what is { IsDestroyed: false };
}
