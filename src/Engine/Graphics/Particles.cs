using System.Numerics;

namespace Vorsk.Engine;

/// <summary>
/// Throws sprites: sparks, dust, petals. A pair of numbers is a range from which each particle takes its own. What is said to one
/// of them holds for those on child objects too.
/// </summary>
public sealed class Particles : Flat
{
    static readonly Random Chance = new();
    readonly List<Particles> family = [];
    Particle[] particles = new Particle[16];
    int count;
    float age, due;
    Vector3 lastPlace;

    public SpriteName Sprite { get; set; } = "disc";

    /// <summary>How many come at once when it starts.</summary>
    public float Burst { get; set; }
    /// <summary>How many come in a second.</summary>
    public float Rate { get; set; }
    /// <summary>Multiplies the rate.</summary>
    public float RateScale { get; set; } = 1;
    /// <summary>Seconds for which they come.</summary>
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    /// <summary>Starts by itself.</summary>
    public bool Auto { get; set; } = true;

    /// <summary>Seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Speed { get; set; } = Vector2.One;
    /// <summary>In the object's own space.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;
    /// <summary>Degrees by which they may stray from the direction; 180 for all around.</summary>
    public float Spread { get; set; } = 20;
    /// <summary>They begin within this distance from the object's place.</summary>
    public Vector3 Area { get; set; }

    /// <summary>
    /// They fall all over a circle as large as the object's scale, with sizes and speeds that don't grow with it. The burst is
    /// for each square of that scale.
    /// </summary>
    public bool Covers { get; set; }
    /// <summary>They begin at the edge of the area and fly to the object's place, where their life ends.</summary>
    public bool Gathers { get; set; }
    /// <summary>The part of the circle that is covered, in degrees around forwards.</summary>
    public float Opening { get; set; } = 360;
    public Vector3 Pull { get; set; }
    /// <summary>The share of their speed that they lose in a second.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = new(0.2f);
    /// <summary>Their size in the end, as a share of that in the beginning.</summary>
    public float Growth { get; set; } = 1;
    /// <summary>Degrees at the start.</summary>
    public Vector2 Angle { get; set; }
    /// <summary>Degrees in a second.</summary>
    public Vector2 Spin { get; set; }
    /// <summary>How much longer they are for each unit of speed.</summary>
    public float Stretch { get; set; }
    public Color Color { get; set; } = Color.White;
    public Color? EndColor { get; set; }
    /// <summary>The last share of their life in which they fade.</summary>
    public float Fade { get; set; } = 0.3f;

    /// <summary>They move along with the object.</summary>
    public bool Follow { get; set; }
    public bool Lying { get; set; }
    public float Nearer { get; set; }

    public bool Paused { get; private set; }
    bool Emitting { get; set; }

    /// <summary>Whether any are to come or still in the air.</summary>
    public bool Playing
    {
        get
        {
            foreach (var one in Family())
                if (one.Emitting || one.count > 0) return true;
            return false;
        }
    }

    internal override bool OnGround => Lying;

    /// <summary>Starts anew, or goes on after a pause.</summary>
    public void Play()
    {
        foreach (var one in Family())
        {
            if (one.Paused) one.Paused = false;
            else one.Start();
        }
    }

    public void Pause()
    {
        foreach (var one in Family()) one.Paused = true;
    }

    /// <summary>Lets no more come; those in the air end in their own time.</summary>
    public void Stop()
    {
        foreach (var one in Family()) one.Emitting = one.Paused = false;
    }

    public void Clear()
    {
        foreach (var one in Family()) one.count = 0;
    }

    public void Emit(int number)
    {
        for (int i = 0; i < number; i++) Emit();
    }

    protected override void Activated()
    {
        base.Activated();
        lastPlace = Transform.Position;
        if (Auto) Start();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        (count, Emitting) = (0, false);
    }

    protected override void Update()
    {
        if (Paused) return;
        float seconds = Time.Delta;
        if (Follow) Carry(Transform.Position - lastPlace);
        lastPlace = Transform.Position;
        Move(seconds);
        if (!Emitting) return;
        age += seconds;
        due += seconds * Rate * RateScale;
        Emit((int)due);
        due -= (int)due;
        if (age < Duration) return;
        if (Loop) Begin();
        else Emitting = false;
    }

    internal override void Draw(FlatBatch batch, SpriteSheet sprites, Camera camera)
    {
        var area = sprites[Sprite.Name];
        var facing = new Facing(Lying ? Transform : camera.Transform, Lying);
        var end = EndColor ?? Color;
        for (int i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            float t = particle.Age / particle.Life;
            var (middle, shrink) = facing.Nearer(particle.Place, Nearer, camera);
            float half = particle.Size * float.Lerp(1, Growth, t) * shrink / 2;
            var (right, up) = facing.Turned(particle.Angle);
            if (Stretch > 0) (right, up) = Along(particle.Velocity, camera, right, up);
            var color = Color.Lerp(Color, end, t);
            if (Fade > 0) color = color.Faded(Math.Min((1 - t) / Fade, 1));
            batch.Sprite(area, middle, right * half, up * half, color);
        }
    }

    /// <summary>The first of those that come in the course of time doesn't wait for its turn.</summary>
    void Start()
    {
        due = Rate > 0 ? 1 : 0;
        Begin();
    }

    void Begin()
    {
        (age, Emitting) = (0, true);
        var scale = Transform.WorldScale;
        Emit((int)MathF.Ceiling(Covers ? Burst * scale.X * scale.Z * Opening / 360 : Burst));
    }

    void Carry(Vector3 by)
    {
        if (by == default) return;
        for (int i = 0; i < count; i++) particles[i].Place += by;
    }

    void Move(float seconds)
    {
        float kept = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        for (int i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--count];
                i--;
                continue;
            }
            particle.Velocity = (particle.Velocity + Pull * seconds) * kept;
            particle.Place += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    void Emit()
    {
        if (count == particles.Length) Array.Resize(ref particles, count * 2);
        float scale = Covers ? 1 : Transform.WorldScale.X;
        var start = Covers ? ScatterOnGround() : (Gathers ? Vector3.Normalize(Scatter()) : Scatter()) * Area;
        var place = Transform.ToWorld(start);
        float life = Math.Max(Pick(Life), 0.01f);
        particles[count++] = new()
        {
            Place = place,
            Velocity = Gathers ? (Transform.Position - place) / life
                : Vector3.Transform(Stray(Vector3.Normalize(Direction)), Transform.Rotation) * (Pick(Speed) * scale),
            Life = life,
            Size = Pick(Size) * scale,
            Angle = Pick(Angle),
            Spin = Pick(Spin),
        };
    }

    Vector3 Stray(Vector3 direction)
    {
        float away = Spread * MathF.PI / 180 * MathF.Sqrt(Chance.NextSingle());
        var side = Vector3.Cross(direction, MathF.Abs(direction.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);
        var turned = Vector3.Transform(Vector3.Normalize(side),
            Quaternion.CreateFromAxisAngle(direction, Chance.NextSingle() * MathF.Tau));
        return direction * MathF.Cos(away) + turned * MathF.Sin(away);
    }

    (Vector3 Right, Vector3 Up) Along(Vector3 velocity, Camera camera, Vector3 right, Vector3 up)
    {
        var across = Vector3.Cross(camera.Transform.Forward, velocity);
        if (across.LengthSquared() < 1e-8f) return (right, up);
        return (Vector3.Normalize(across), Vector3.Normalize(velocity) * (1 + velocity.Length() * Stretch));
    }

    List<Particles> Family()
    {
        family.Clear();
        Object.GetAll(family, inactive: false);
        return family;
    }

    static float Pick(Vector2 range) => float.Lerp(range.X, range.Y, Chance.NextSingle());

    Vector3 ScatterOnGround()
    {
        var (sin, cos) = MathF.SinCos((Chance.NextSingle() - 0.5f) * Opening * MathF.PI / 180);
        return new Vector3(sin, 0, cos) * MathF.Sqrt(Chance.NextSingle());
    }

    static Vector3 Scatter()
    {
        Vector3 point;
        do point = new Vector3(Chance.NextSingle(), Chance.NextSingle(), Chance.NextSingle()) * 2 - Vector3.One;
        while (point.LengthSquared() > 1);
        return point;
    }

    struct Particle
    {
        public Vector3 Place, Velocity;
        public float Age, Life, Size, Angle, Spin;
    }
}
