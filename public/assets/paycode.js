/*
 * Paints a pay code: round squares, three eyes, and a logo in the middle. An operator who takes
 * PayMe replaces this file by PayMe's own drawing script, which defines the same function.
 */
window.drawPayCode = (code, canvas, margin, logo) => {
  const EYE = 7;
  const pen = canvas.getContext('2d');
  const count = code.getModuleCount();
  const step = (canvas.width - 2 * margin) / count;
  const eyes = [0, count - EYE].flatMap((row) => [0, count - EYE].map((column) => [row, column]));
  // The lower right corner has none.
  eyes.pop();

  const paint = (colour, row, column, size, rounding) => {
    pen.fillStyle = colour;
    pen.beginPath();
    const square = [margin + column * step, margin + row * step, size * step, size * step];
    // Safari 15 leaves the corners sharp.
    if (pen.roundRect) pen.roundRect(...square, rounding);
    else pen.rect(...square);
    pen.fill();
  };

  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  for (let row = 0; row < count; row++) {
    for (let column = 0; column < count; column++) {
      if (code.isDark(row, column)) paint('black', row, column, 1, step / 3);
    }
  }
  for (const [row, column] of eyes) {
    paint('white', row, column, EYE, 0);
    ['black', 'white', 'black'].forEach((colour, ring) =>
      paint(colour, row + ring, column + ring, EYE - 2 * ring, step * (1.2 - 0.4 * ring)),
    );
  }

  if (!logo.complete || !logo.naturalWidth) return;
  const middle = canvas.width / 2;
  const radius = canvas.width / 12;
  pen.save();
  pen.fillStyle = pen.strokeStyle = 'white';
  pen.lineWidth = 8;
  pen.beginPath();
  pen.arc(middle, middle, radius, 0, 2 * Math.PI);
  pen.stroke();
  pen.fill();
  pen.clip();
  pen.drawImage(logo, middle - radius, middle - radius, 2 * radius, 2 * radius);
  pen.restore();
};
