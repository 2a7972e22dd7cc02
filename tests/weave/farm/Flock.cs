namespace Farm;

/// <summary>A busy page in small: many objects, each with a short step made of small methods and accessors.</summary>
public sealed class Flock
{
    private static int frames;

    private readonly List<Bird> birds = [.. Enumerable.Range(0, 1000).Select(number => new Bird(number))];

    public static int Frames => frames;

    public float Step(float seconds)
    {
        frames++;
        foreach (var bird in birds)
            bird.Step(seconds);
        return birds[0].X;
    }

    private abstract class Part
    {
        public float X { get; set; }

        public float Y { get; set; }

        public bool Enabled { get; set; } = true;

        public abstract void Step(float seconds);
    }

    private sealed class Bird(int number) : Part
    {
        private float age = number;

        private float Height => 100 + Wave(age);

        public override void Step(float seconds)
        {
            if (!Enabled)
                return;

            age += seconds;
            Move(Speed() * seconds, (Height - Y) * seconds);
            if (X > 1920)
                Turn();
        }

        private static float Wave(float time) => 20 * MathF.Sin(time);

        private float Speed() => 50 + (number + frames) % 10;

        private void Move(float x, float y)
        {
            X += x;
            Y += y;
        }

        private void Turn() => X = 0;
    }
}
