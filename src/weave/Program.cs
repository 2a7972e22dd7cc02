Console.WriteLine("weave");
